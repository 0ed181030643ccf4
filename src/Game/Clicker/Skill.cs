namespace CrumbClub.Game.Clicker;

/// <summary>A power the player can unlock and raise.</summary>
public class Skill(BuffDefinition definition)
{
    public BuffDefinition Definition { get; } = definition;
}
