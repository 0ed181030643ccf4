using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>The cats on which looks and clothes are tried.</summary>
internal static class ToolCats
{
    private const float c_margin = 36;

    /// <summary>As far as the highest hats rise above a cat's own area.</summary>
    private const float c_hat = 0.8f;

    private static readonly Colour s_wall = Colour.Html("#FFF3DC");
    private static readonly Colour s_floor = Colour.Html("#F7CFA0");

    /// <summary>Width and height of a cat.</summary>
    public static Vector2 Size { get; } = new(6, 7);

    /// <summary>A cat in a frame that is given as drawn.</summary>
    public static CatVisualSetup AddFramed(SceneObject page, float x, float y, float width, float height)
    {
        var cat = NewCat(AddFrame(page, x, y, width, height));
        Place(cat.Object, width, height);
        cat.Object.SetActive(true);
        return cat;
    }

    public static SceneObject AddFrame(SceneObject page, float x, float y, float width, float height) =>
        Kit.Scene(page, x, y, width, height, s_wall, s_floor);

    /// <summary>Seats a cat in a frame of that size, as large as fits.</summary>
    public static void Place(SceneObject cat, float width, float height)
    {
        var size = Size * Math.Min((width - c_margin) / Size.X, (height - c_margin) / (Size.Y + c_hat));
        cat.Rect.Pivot = new Vector2(0.5f, 0);
        cat.Rect.PlaceFromTop((width - size.X) / 2, height - size.Y - c_margin / 2, size.X, size.Y);
    }

    /// <summary>A sleeping cat.</summary>
    public static CatVisualSetup NewCat(SceneObject parent)
    {
        var cat = new SceneObject("Cat", parent);
        cat.SetActive(false);
        cat.Rect.Pivot = new Vector2(0.5f, 0);
        cat.Add<CatDrawing>();
        cat.Add<CatItems>();
        Enliven(cat);
        return cat.Add<CatVisualSetup>();
    }

    /// <summary>Has a cat breathe and blink.</summary>
    public static void Enliven(SceneObject cat)
    {
        var player = cat.Add<ClipPlayer>();
        player.AddClips(CatMovements.Clips.All);
        player.RestClip = CatClips.Idle;
        player.Play(CatClips.Idle);
        player.Play(CatClips.Blink, layer: 1);
    }

    /// <summary>Shows a look with the clothes that belong to it.</summary>
    public static void Draw(this CatVisualSetup cat, CatStyle style) => cat.SetCatStyle(style, null, "", ignoreItems: false);
}
