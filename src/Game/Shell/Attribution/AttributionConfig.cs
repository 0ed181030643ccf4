namespace CrumbClub.Game.Shell;

/// <summary>The service that this build reports to. The game ships without, and then it reports nothing.</summary>
public sealed class AttributionConfig
{
    public required IAttributionService Service { get; init; }

    public string DevKey { get; init; } = "";

    public bool EnableDebugLogging { get; init; }
}
