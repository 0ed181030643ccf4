namespace CrumbClub.Play;

/// <summary>A saved game as it lay on the disk at some moment.</summary>
/// <param name="folder">Where the game keeps it.</param>
/// <param name="withCopies">Those in the cloud folder belong to it, too.</param>
internal sealed class SavedFiles(string folder, bool withCopies = false)
{
    private readonly Dictionary<string, byte[]> m_files = PathsIn(folder, withCopies).ToDictionary(static path => path, File.ReadAllBytes);

    public bool IsSameAs(SavedFiles other) => m_files.Count == other.m_files.Count
        && m_files.All(file => other.m_files.TryGetValue(file.Key, out var content) && content.AsSpan().SequenceEqual(file.Value));

    public void PutBack()
    {
        foreach (var path in PathsIn(folder, withCopies).Except(m_files.Keys))
            File.Delete(path);
        foreach (var (path, content) in m_files)
            File.WriteAllBytes(path, content);
    }

    /// <summary>The lock belongs to the run, drawings are made anew, and copies may just be written.</summary>
    private static IEnumerable<string> PathsIn(string folder, bool withCopies) =>
        Directory.GetFiles(folder, "*", withCopies ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly)
            .Where(static path => Path.GetExtension(path) is not (".lock" or ".tmp") && Path.GetFileName(Path.GetDirectoryName(path)) != "pictures");
}
