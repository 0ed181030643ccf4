namespace CrumbClub.Engine;

/// <summary>The frame's times in seconds. Game time can be slowed or stopped, real time cannot.</summary>
public sealed class StageTime
{
    /// <summary>A hitch never lets the game leap further than this.</summary>
    public const double LongestStep = 0.33;

    /// <summary>Speed of game time; 0 stands still.</summary>
    public double Scale { get; set; } = 1;

    /// <summary>Game seconds since the last frame.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    public double Now { get; private set; }

    public double RealNow { get; private set; }

    /// <summary>Seconds that passed during sleep and the like. Neither of the two times contains them.</summary>
    public double Away { get; internal set; }

    public long Frame { get; private set; }

    internal void Advance(double seconds)
    {
        var step = Math.Clamp(seconds, 0, LongestStep);
        RealDelta = (float)step;
        Delta = (float)(step * Scale);
        RealNow += step;
        Now += step * Scale;
        Frame++;
    }
}
