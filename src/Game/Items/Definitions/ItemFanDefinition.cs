using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>A complete outfit for an idle cat.</summary>
public sealed class ItemFanDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public List<string> RequiredItemIDs { get; init; } = [];

    public List<string> ItemIDs { get; init; } = [];

    public double CollectionBonus { get; init; }

    public double StartingStarLevel { get; init; }

    public string BuffID { get; init; } = "";

    public bool CanBeInTimelineOffers { get; init; }
}
