namespace CrumbClub.Game.Clicker;

/// <summary>A power the player can unlock and raise.</summary>
public class Skill(BuffDefinition definition)
{
    public BuffDefinition Definition { get; } = definition;

    /// <summary>Seconds until it can be used again.</summary>
    public double CurrentCooldown { get; set; }

    public bool IsUnlocked { get; set; }

    public double Level { get; set; }
}
