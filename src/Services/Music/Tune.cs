namespace CrumbClub.Services;

/// <summary>A score made ready to be played: nothing in it needs to be read or looked up again.</summary>
internal sealed class Tune
{
    public required string Name { get; init; }
    public required ScoreDefinition Score { get; init; }

    /// <summary>The sections in their order, each one of a few. A sting has a single one.</summary>
    public required Choice<Section>[] Song { get; init; }

    /// <summary>One bar that leads in from the tune before.</summary>
    public required Section? Pickup { get; init; }

    public bool IsSting => Score.Song.Length == 0;
}
