namespace CrumbClub.Play;

/// <summary>A saved game as it lay on the disk at some moment.</summary>
/// <param name="folder">Where the game keeps it.</param>
/// <param name="withCopies">Those in the cloud folder belong to it, too.</param>
internal sealed class SavedFiles(string folder, bool withCopies = false)
{
    private const int c_mostTries = 1000;

    private readonly Dictionary<string, byte[]> m_files = Read(folder, withCopies);

    public bool IsSameAs(SavedFiles other) => m_files.Count == other.m_files.Count
        && m_files.All(file => other.m_files.TryGetValue(file.Key, out var content) && content.AsSpan().SequenceEqual(file.Value));

    public void PutBack()
    {
        foreach (var path in PathsIn(folder, withCopies).Except(m_files.Keys))
            File.Delete(path);
        foreach (var (path, content) in m_files)
            File.WriteAllBytes(path, content);
    }

    /// <summary>Copies and photographs are written and renamed while the game goes on; a moment later they lie still.</summary>
    private static Dictionary<string, byte[]> Read(string folder, bool withCopies)
    {
        var wait = new SpinWait();
        while (true)
        {
            try
            {
                return PathsIn(folder, withCopies).ToDictionary(static path => path, File.ReadAllBytes);
            }
            catch (IOException) when (wait.Count < c_mostTries)
            {
                wait.SpinOnce();
            }
        }
    }

    /// <summary>The lock belongs to the run, drawings are made anew, and copies may just be written.</summary>
    private static IEnumerable<string> PathsIn(string folder, bool withCopies) =>
        Directory.GetFiles(folder, "*", withCopies ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly)
            .Where(static path => Path.GetExtension(path) is not (".lock" or ".tmp") && Path.GetFileName(Path.GetDirectoryName(path)) != "pictures");
}
