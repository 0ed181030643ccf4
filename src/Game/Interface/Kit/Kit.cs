using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>
/// The pieces that all screens are made of. Places are given as drawn: x and y of the upper left corner, measured from
/// that of the parent, then width and height.
/// </summary>
public static partial class Kit
{
    /// <summary>Arrows are mirrored in languages that run from right to left, unlike other pictures.</summary>
    private const string c_arrows = "ui/icon_arrow_";

    /// <summary>
    /// A canvas over the whole screen for a scene's root. Higher orders lie on top. Languages that run from right to left
    /// see all of it mirrored, but for what <see cref="KeepFacing"/> spares.
    /// </summary>
    public static SceneObject Canvas(SceneObject root, int order = 0)
    {
        var canvas = new SceneObject("Canvas", root, hasArea: true);
        canvas.Rect.Size = new Vector2(Engine.Canvas.Width, Engine.Canvas.Height);
        var component = canvas.Add<Canvas>();
        component.SortingLayer = "UI";
        component.SortingOrder = order;
        canvas.Add<MirrorForRtl>();
        return canvas;
    }

    /// <summary>
    /// Excludes an object and everything on it from the mirroring of its canvas: texts, pictures, cats, and scenery that is
    /// put together of several pictures.
    /// </summary>
    public static void KeepFacing(SceneObject thing)
    {
        var isSpared = thing.GetInParents<MirrorForRtl>() is { } mirror && mirror.Get<Canvas>() is null;
        if (!isSpared)
            thing.Add<MirrorForRtl>();
    }

    /// <summary>An empty area to put things in.</summary>
    public static SceneObject Area(SceneObject parent, float x, float y, float width, float height, string name = "Area")
    {
        var area = new SceneObject(name, parent);
        area.Rect.PlaceFromTop(x, y, width, height);
        return area;
    }

    /// <summary>An empty area as large as its parent, which it follows.</summary>
    public static SceneObject Fill(SceneObject parent, string name = "Fill")
    {
        var area = new SceneObject(name, parent);
        area.Rect.Stretch();
        return area;
    }

    /// <summary>
    /// Fits the width of a background to the texts on it, with its present width as the limit. In a column the height is
    /// fitted, too.
    /// </summary>
    internal static void Hug<TLine>(SceneObject ground, Padding margins, float narrowest = 0)
        where TLine : LinearLayoutGroup, new()
    {
        var line = ground.Add<TLine>();
        line.Padding = margins;
        line.ControlsChildWidth = line.ControlsChildHeight = line.ExpandsChildWidth = line.ExpandsChildHeight = true;
        var widest = ground.Rect.Size.X;
        var limit = ground.Add<MaxSizeLayoutElement>();
        (limit.Content, limit.PreferredWidth, limit.MaxWidth) = (line, Math.Min(narrowest, widest), widest);
        var fitter = ground.Add<ContentSizeFitter>();
        fitter.HorizontalFit = SizeFit.PreferredSize;
        if (line is VerticalLayoutGroup)
            fitter.VerticalFit = SizeFit.PreferredSize;
    }

    /// <summary>A drawing by its path below the art folder, as large as fits, with its proportions.</summary>
    public static Image Picture(
        SceneObject parent, float x, float y, float width, float height, string drawing, Colour? tint = null)
    {
        var image = Area(parent, x, y, width, height, drawing).Add<Image>();
        image.Sprite = SpriteFor(drawing, width, height, tint);
        image.PreservesAspect = true;
        image.IsRaycastTarget = false;
        // The tail of a speech bubble is mirrored like an arrow, so that it points at the speaker.
        if (!drawing.StartsWith(c_arrows, StringComparison.Ordinal) && !drawing.EndsWith("_tail", StringComparison.Ordinal))
            KeepFacing(image.Object);
        return image;
    }

    /// <summary>A square drawing of the interface centred on a point, such as "icon_menu".</summary>
    public static Image Icon(SceneObject parent, float centreX, float centreY, float size, string name) =>
        Picture(parent, centreX - size / 2, centreY - size / 2, size, size, $"ui/{name}");

    /// <summary>A drawing of the interface that stretches without its corners, such as "card".</summary>
    public static Image Piece(SceneObject parent, float x, float y, float width, float height, string name) =>
        Dress(Area(parent, x, y, width, height, name), name);

    /// <summary>
    /// Rasterised for the size it is shown at, in few steps so that similar sizes share their pixels. A tint colours
    /// the part of the drawing that is made for it and leaves its highlights white.
    /// </summary>
    public static Sprite SpriteFor(string drawing, float width, float height, Colour? tint = null)
    {
        var art = Stage.Current.Art;
        var size = art.SizeOf(drawing);
        var detail = Math.Min(width / size.X, height / size.Y);
        var options = tint is { } colour
            ? new DrawingOptions { Tints = new Dictionary<string, Colour> { ["tinted"] = colour } }
            : null;
        return art.Get(drawing, options, Math.Clamp(MathF.Ceiling(detail * 4) / 4, 0.25f, 4));
    }

    private static Sprite Slices(string name) => Stage.Current.Art.Get($"ui/{name}");

    private static ImageSlicedExtended Dress(SceneObject area, string name) => Dress<ImageSlicedExtended>(area, name);

    private static T Dress<T>(SceneObject area, string name) where T : Image, new()
    {
        var image = area.Add<T>();
        image.Sprite = Slices(name);
        image.Type = ImageType.Sliced;
        image.IsRaycastTarget = false;
        return image;
    }
}
