namespace CrumbClub.Game.Shell;

/// <summary>A screen of the game.</summary>
public abstract class ScreenBase;
