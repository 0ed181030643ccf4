namespace CrumbClub.Engine;

/// <summary>Told on every press that could become a drag of the object.</summary>
public interface IPotentialDragHandler
{
    void OnPotentialDrag(PointerEvent pointer);
}
