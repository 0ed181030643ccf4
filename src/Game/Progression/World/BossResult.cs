namespace CrumbClub.Game.Progression;

/// <summary>How a fight against a rival ended.</summary>
public enum BossResult
{
    Won,
    Lost,
    Retreated,
}
