namespace CrumbClub.Engine;

/// <summary>
/// Something that appears in the picture. Below a canvas it is drawn at its place in the tree;
/// in the world by sorting layer and order, see <see cref="WorldVisual"/>.
/// </summary>
public abstract class Visual : Component
{
    /// <summary>Adds itself to the picture. The clip rectangle lies in the world.</summary>
    protected internal abstract void Draw(DrawList list, Colour tint, Rect? clip);

    protected override void OnEnable() => Stage.MarkTreeChanged();

    protected override void OnDisable() => Stage.MarkTreeChanged();
}
