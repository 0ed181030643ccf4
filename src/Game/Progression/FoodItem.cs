namespace CrumbClub.Game.Progression;

/// <summary>Something to eat.</summary>
public sealed class FoodItem
{
    public string ID { get; init; } = "";

    public FoodTag FoodTag { get; init; }
}
