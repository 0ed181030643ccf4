namespace CrumbClub.Engine;

/// <summary>Told when the pointer is pressed on the object, or below it where nobody else listens.</summary>
public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}
