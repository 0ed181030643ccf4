namespace CrumbClub.Services;

/// <summary>
/// The player's saved games, in a place that other computers reach, too. An operation that fails answers null or false,
/// never with an exception.
/// </summary>
public interface ISavedGames
{
    Task<OpenedSavedGame?> Open(string name);

    /// <summary>Turns versions that nobody has changed meanwhile into backups, which no game looks at.</summary>
    Task<bool> SetAside(IReadOnlyList<SavedGameVersion> versions);

    /// <summary>
    /// Uploads over the version that was opened and closes it. When somebody else uploaded meanwhile, nothing is written and
    /// the answer is <see cref="SavedGameMetadata.None"/>.
    /// </summary>
    Task<SavedGameMetadata?> Commit(string name, SavedGameMetadata opened, SavedGameMetadata update, byte[] image, byte[] data);

    /// <summary>Has the player choose one of the saved games there are; null for none.</summary>
    Task<SavedGameVersion?> Pick();

    /// <summary>True when there was one.</summary>
    Task<bool> Delete(string name);
}
