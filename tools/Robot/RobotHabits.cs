namespace CrumbClub.Robot;

/// <summary>How the robot plays: how fast, how often and how long.</summary>
public sealed record RobotHabits
{
    public double TapsPerSecond { get; init; } = 5;

    public int SessionsPerDay { get; init; } = 5;

    public double MinutesPerSession { get; init; } = 12;

    /// <summary>Buys levels, cats, tricks and limits; without, it only eats.</summary>
    public bool Buys { get; init; } = true;
}
