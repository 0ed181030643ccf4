namespace CrumbClub.Game.Store;

/// <summary>A purchase that is on offer for a while.</summary>
public sealed class OfferDefinition : IAPDefinition
{
    public double Hours { get; init; }

    /// <summary>What brings it: "first", "timeline", "event", "welcome" or "double".</summary>
    public string Kind { get; init; } = "";
}
