using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>Degrees a second.</summary>
    private const float c_shimmerSpeed = 120;

    private static readonly Colour s_glow = Colour.FromRgb(0xFFD98A);
    private static readonly Colour s_shimmer = Colour.FromRgb(0xFFC978);

    /// <summary>Soft light behind what matters, round or oval.</summary>
    public static void Glow(SceneObject parent, float x, float y, float width, float height, Colour? colour = null)
    {
        var glow = Picture(parent, x, y, width, height, "fx/glow");
        glow.PreservesAspect = false;
        glow.Colour = colour ?? s_glow;
    }

    /// <summary>Rays that turn slowly around a point.</summary>
    public static RaysArea Rays(SceneObject parent, float centreX, float centreY, float size, Colour? colour = null)
    {
        var rays = Area(parent, centreX - size / 2, centreY - size / 2, size, size, "Rays").Add<RaysArea>();
        rays.IsRaycastTarget = false;
        rays.Colour = colour ?? s_glow;
        rays.Object.Add<RaysRotator>();
        return rays;
    }

    /// <summary>A hidden line of text that moves and fades out each time it is triggered. Set its start and end first.</summary>
    public static FloatingTextAnimator FloatingText(SceneObject parent, float width, TextLook look)
    {
        var label = CentredLine(parent, 0, 0, width, look);
        label.Object.SetActive(false);
        label.Object.Add<DisableOnHierarchyDisabled>();
        var text = label.Object.Add<FloatingTextAnimator>();
        text.AlphaGroup = label.Object.Add<CanvasGroup>();
        text.AlphaGroup.BlocksRaycasts = false;
        return text;
    }

    /// <summary>Adds a rotating gradient to a picture, so that it shimmers like gold.</summary>
    public static UIGradientRotator Shimmer(Image picture)
    {
        var shimmer = picture.Object.Add<UIGradientRotator>();
        shimmer.GradientRotationSpeed = c_shimmerSpeed;
        shimmer.Gradient = picture.Object.Add<GradientEffect>();
        shimmer.Gradient.To = s_shimmer;
        // It was disabled when it was added, because it had no gradient yet.
        shimmer.Enabled = true;
        return shimmer;
    }

    /// <summary>Draws an effect over its whole canvas: neighbours don't hide it, and no list cuts it off.</summary>
    public static void BringForward(SceneObject effect)
    {
        var order = effect.Add<CanvasSortOrderModifier>();
        order.ParentCanvas = effect.GetInParents<Canvas>();
        order.ThisCanvas = effect.Add<Canvas>();
        order.ThisCanvas.OverridesSorting = true;
    }

    /// <summary>Throws a handful of paper into the air at once.</summary>
    public static void Confetti(SceneObject parent, float centreX, float centreY)
    {
        var spray = Sprays.Add(parent, "Confetti", Sprays.Handful(Stage.Current.Art));
        spray.Rect.PlaceFromTop(centreX, centreY, 0, 0);
        spray.Object.SetActive(true);
    }
}
