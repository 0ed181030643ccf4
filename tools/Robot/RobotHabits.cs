namespace CrumbClub.Robot;

/// <summary>How the robot plays: how fast, how often and how long. Left alone, it is an ordinary player.</summary>
public sealed record RobotHabits
{
    public double TapsPerSecond { get; init; } = 4;

    public int SessionsPerDay { get; init; } = 5;

    public double MinutesPerSession { get; init; } = 12;

    /// <summary>Buys levels, cats, tricks and limits; without, it only eats.</summary>
    public bool Buys { get; init; } = true;

    /// <summary>The share of gift cats it sees in time.</summary>
    public double GiftsSeen { get; init; } = 0.7;

    /// <summary>Watches breaks for bigger presents and a turn of the coin wheel.</summary>
    public bool WatchesBreaks { get; init; } = true;
}
