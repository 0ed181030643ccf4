namespace CrumbClub.Game.Shell;

/// <summary>Where the other of two saved games was found.</summary>
public enum CloudSource
{
    PLATFORM,
    FACEBOOK,
}
