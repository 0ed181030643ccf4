namespace CrumbClub.Engine;

/// <summary>The world's time, handed in so that a test can move it.</summary>
public interface IClock
{
    DateTime UtcNow { get; }

    /// <summary>Seconds since some fixed moment; never goes back, whatever is done to the calendar.</summary>
    double Seconds { get; }
}
