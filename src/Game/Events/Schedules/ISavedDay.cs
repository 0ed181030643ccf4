namespace CrumbClub.Game.Events;

/// <summary>What was done on one day.</summary>
internal interface ISavedDay
{
    string? ID { get; }

    double StartTimeSeconds { get; }
}
