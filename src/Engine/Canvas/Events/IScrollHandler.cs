namespace CrumbClub.Engine;

/// <summary>Told when the wheel turns over the object, or below it where nobody else listens.</summary>
public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
