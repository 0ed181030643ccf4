namespace CrumbClub.Services.Tests;

/// <summary>A disk that writes the first copy only when the second one is due, long after whoever asked has given up.</summary>
internal sealed class SleepyDisk(ISavedGames disk) : ISavedGames
{
    private Func<Task>? m_writeFirst;

    public Task<OpenedSavedGame?> Open(string name) => disk.Open(name);

    public Task<bool> SetAside(IReadOnlyList<SavedGameVersion> versions) => disk.SetAside(versions);

    public async Task<SavedGameMetadata?> Commit(string name, SavedGameMetadata opened, SavedGameMetadata update, byte[] image, byte[] data)
    {
        if (m_writeFirst is null)
        {
            m_writeFirst = () => disk.Commit(name, opened, update, image, data);
            return await new TaskCompletionSource<SavedGameMetadata?>().Task;
        }

        await m_writeFirst();
        m_writeFirst = static () => Task.CompletedTask;
        return await disk.Commit(name, opened, update, image, data);
    }

    public Task<SavedGameVersion?> Pick() => disk.Pick();

    public Task<bool> Delete(string name) => disk.Delete(name);
}
