namespace CrumbClub.Game.Clicker;

/// <summary>A buff that is at work.</summary>
public class Buff(BuffDefinition definition, double level)
{
    public BuffDefinition Definition { get; } = definition;

    public double Level { get; } = level;

    /// <summary>Seconds left.</summary>
    public double CurrentDuration { get; set; }
}
