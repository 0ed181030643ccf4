namespace CrumbClub.Engine;

/// <summary>Follows a drag that began on the object, or below it where nobody else listens.</summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}
