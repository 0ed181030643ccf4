namespace CrumbClub.Game.Shell;

/// <summary>A table that remote configuration may overwrite, once it is registered under a key.</summary>
public abstract class RemoteConfigDatabase
{
    /// <summary>The table as it is now; a later change replaces its lists and leaves those of the copy alone.</summary>
    public RemoteConfigDatabase Copy() => (RemoteConfigDatabase)MemberwiseClone();

    /// <summary>Whether the game can be played with this table in place of the one it was released with.</summary>
    public abstract bool IsSound(RemoteConfigDatabase shipped);
}
