using CrumbClub.Engine;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public static partial class Kit
{
    private static readonly Colour s_glow = Colour.FromRgb(0xFFD98A);

    /// <summary>Soft light behind what matters.</summary>
    public static Image Glow(SceneObject parent, float centreX, float centreY, float size, Colour? colour = null)
    {
        var glow = Picture(parent, centreX - size / 2, centreY - size / 2, size, size, "fx/glow");
        glow.Colour = colour ?? s_glow;
        return glow;
    }

    /// <summary>Rays that turn slowly around a middle.</summary>
    public static Image Rays(SceneObject parent, float centreX, float centreY, float size, Colour? colour = null)
    {
        var rays = Picture(parent, centreX - size / 2, centreY - size / 2, size, size, "fx/rays");
        rays.Colour = colour ?? s_glow;
        rays.Object.Add<RaysRotator>();
        return rays;
    }

    /// <summary>Throws a handful of paper into the air at once.</summary>
    public static void Confetti(SceneObject parent, float centreX, float centreY)
    {
        var spray = Sprays.Add(parent, "Confetti", Sprays.Handful(Stage.Current.Art));
        spray.Rect.PlaceFromTop(centreX, centreY, 0, 0);
        spray.Object.SetActive(true);
    }
}
