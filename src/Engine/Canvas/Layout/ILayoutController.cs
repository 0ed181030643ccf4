namespace CrumbClub.Engine;

/// <summary>Sets sizes and places: those of its own rectangle, or of its children (see <see cref="ILayoutGroup"/>).</summary>
public interface ILayoutController
{
    void SetLayoutHorizontal();

    void SetLayoutVertical();
}
