namespace CrumbClub.Game.Store;

/// <summary>A purchase that is on offer for a while.</summary>
public sealed class OfferDefinition : IAPDefinition
{
    public const string First = "first";
    public const string Timeline = "timeline";
    public const string Event = "event";
    public const string Welcome = "welcome";
    public const string Double = "double";

    public double Hours { get; init; }

    /// <summary>The occasion that starts the offer: one of the constants above.</summary>
    public string Kind { get; init; } = "";
}
