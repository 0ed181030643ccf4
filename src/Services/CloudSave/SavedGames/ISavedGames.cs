namespace CrumbClub.Services;

/// <summary>
/// The player's saved games, in a place that other computers reach, too. An operation that fails answers null or false,
/// never with an exception.
/// </summary>
public interface ISavedGames
{
    Task<OpenedSavedGame?> Open(string name);

    /// <summary>Keeps the given one of two conflicting versions.</summary>
    Task<bool> Choose(string name, SavedGameVersion version);

    /// <summary>
    /// Uploads over the version that was opened and closes it. When somebody else uploaded meanwhile, both versions stay
    /// and this fails.
    /// </summary>
    Task<SavedGameMetadata?> Commit(string name, SavedGameMetadata opened, SavedGameMetadata update, byte[] image, byte[] data);

    /// <summary>Has the player choose one of the saved games there are; null for none.</summary>
    Task<SavedGameVersion?> Pick();

    /// <summary>True when there was one.</summary>
    Task<bool> Delete(string name);
}
