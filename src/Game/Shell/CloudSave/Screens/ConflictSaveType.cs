namespace CrumbClub.Game.Shell;

/// <summary>Where a saved game lies.</summary>
public enum ConflictSaveType
{
    Local,
    Cloud,
}
