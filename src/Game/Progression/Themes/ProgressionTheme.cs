using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>The look of a district.</summary>
public sealed class ProgressionTheme
{
    public string ID { get; init; } = "";

    public FoodTag FoodTag { get; init; }

    public Colour SkyboxTintColour { get; init; }

    public Colour BottomBarButtonColour { get; init; }

    public Colour BottomBarButtonBaseColour { get; init; }

    public Colour BannerColour { get; init; }

    /// <summary>The colours of the palette's group `district` in this theme.</summary>
    internal OverrideColourList Colours => new(ID,
    [
        new MasterColour("districtBar", BottomBarButtonColour, OverrideAlpha: false),
        new MasterColour("districtBarEdge", BottomBarButtonBaseColour, OverrideAlpha: false),
        new MasterColour("districtGlow", Colour.Lerp(BannerColour, Colour.White, 0.45f), OverrideAlpha: false)
    ]);
}
