using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>A framed look over the garden fence, on which cats stand.</summary>
internal static class MeadowPicture
{
    private const float c_shape = 830f / Canvas.Width;

    /// <summary>Returns the parent for what stands on the meadow.</summary>
    public static SceneObject Add(SceneObject panel, float x, float y, float width, float height)
    {
        var view = Kit.Scenery(panel, x, y, width, height, Colour.White, Colour.White);
        var meadow = width * c_shape;
        Kit.Picture(view, 0, height - meadow, width, meadow, "ui/garden_meadow");
        return view;
    }
}
