namespace CrumbClub.Game.Progression;

/// <summary>The look of a district.</summary>
public sealed class ProgressionTheme
{
    public string ID { get; init; } = "";

    public FoodTag FoodTag { get; init; }
}
