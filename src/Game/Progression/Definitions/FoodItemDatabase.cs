namespace CrumbClub.Game.Progression;

/// <summary>All food there is.</summary>
public sealed class FoodItemDatabase
{
    public List<FoodItem> FoodItems { get; init; } = [];
}
