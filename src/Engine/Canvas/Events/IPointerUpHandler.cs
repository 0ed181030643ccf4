namespace CrumbClub.Engine;

/// <summary>Told when the press that the object was told of ends, wherever the pointer is by then.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}
