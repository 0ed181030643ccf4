/*
 * Holds the look of one district, fixed at creation; MapPage tints a strip's sky with
 * SkyboxTintColour, or white without a theme.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>The look of a district.</summary>
public sealed class ProgressionTheme
{
    public string ID { get; init; } = "";

    public FoodTag FoodTag { get; init; }

    public Color SkyboxTintColour { get; init; }

    public Color BottomBarButtonColour { get; init; }

    public Color BottomBarButtonBaseColour { get; init; }

    public Color BannerColour { get; init; }
}
