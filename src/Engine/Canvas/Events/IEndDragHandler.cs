namespace CrumbClub.Engine;

/// <summary>Told when the drag is let go.</summary>
public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}
