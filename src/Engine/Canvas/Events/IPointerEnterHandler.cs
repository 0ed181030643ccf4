namespace CrumbClub.Engine;

/// <summary>Told when the pointer comes over the object or anything below it.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}
