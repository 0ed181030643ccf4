using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Something to eat.</summary>
public sealed class FoodItem
{
    public string ID { get; init; } = "";

    public FoodTag FoodTag { get; init; }

    /// <summary>Art files from whole to eaten.</summary>
    public List<string> ItemStates { get; init; } = [];

    public string IconSprite { get; init; } = "";

    /// <summary>Each bite throws crumbs of one of these colours, or something between.</summary>
    public List<Colour> CrumbColours { get; init; } = [];
}
