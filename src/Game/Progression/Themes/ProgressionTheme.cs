using CrumbClub.Engine;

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
}
