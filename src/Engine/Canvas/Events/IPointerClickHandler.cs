namespace CrumbClub.Engine;

/// <summary>Told when a press ends where it began without having become a drag.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}
