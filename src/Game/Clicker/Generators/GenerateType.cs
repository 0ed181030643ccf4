namespace CrumbClub.Game.Clicker;

/// <summary>Where an output came from.</summary>
public enum GenerateType
{
    Basic,
    Skill,
}
