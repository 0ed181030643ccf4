namespace CrumbClub.Game.Shell;

/// <summary>A table that remote configuration may overwrite, once it is registered under a key.</summary>
public abstract class RemoteConfigDatabase;
