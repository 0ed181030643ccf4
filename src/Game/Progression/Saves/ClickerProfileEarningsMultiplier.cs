using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Progression;

/// <summary>The running earnings multiplier, as saved.</summary>
public sealed class ClickerProfileEarningsMultiplier
{
    /// <summary>Seconds left.</summary>
    public double CurrentDuration { get; set; }

    public double CurrentMultiplier { get; set; }

    public void PopulateData(Buff? buff)
    {
        CurrentDuration = Math.Max(buff?.CurrentDuration ?? 0, 0);
        CurrentMultiplier = buff?.Level ?? 0;
    }
}
