namespace CrumbClub.Play;

/// <summary>A saved game as it lay on the disk at some moment.</summary>
internal sealed class SavedFiles(string folder)
{
    private readonly Dictionary<string, byte[]> m_files = PathsIn(folder).ToDictionary(static path => path, File.ReadAllBytes);

    public bool IsSameAs(SavedFiles other) => m_files.Count == other.m_files.Count
        && m_files.All(file => other.m_files.TryGetValue(file.Key, out var content) && content.AsSpan().SequenceEqual(file.Value));

    public void PutBack()
    {
        foreach (var path in PathsIn(folder).Except(m_files.Keys))
            File.Delete(path);
        foreach (var (path, content) in m_files)
            File.WriteAllBytes(path, content);
    }

    /// <summary>The lock belongs to the run and not to the game.</summary>
    private static IEnumerable<string> PathsIn(string folder) =>
        Directory.GetFiles(folder).Where(static path => Path.GetExtension(path) != ".lock");
}
