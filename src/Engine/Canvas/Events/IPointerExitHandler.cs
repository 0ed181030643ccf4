namespace CrumbClub.Engine;

/// <summary>Told when the pointer has left the object and everything below it.</summary>
public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}
