namespace CrumbClub.Engine;

/// <summary>Held by the one running copy of the game, so that two never write the same save.</summary>
public sealed class SingleCopy : IDisposable
{
    private readonly FileStream m_lock;

    private SingleCopy(FileStream file) => m_lock = file;

    /// <summary>Null when another copy already runs on this folder. Throws when nothing can be written there.</summary>
    public static SingleCopy? TryTake(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new SingleCopy(new FileStream(
                Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException exception) when (IsHeld(exception))
        {
            return null;
        }
    }

    public void Dispose() => m_lock.Dispose();

    /// <summary>Each system has its own number for a file that another program holds.</summary>
    private static bool IsHeld(IOException exception)
    {
        const int windows = unchecked((int)0x80070020);
        const int linux = 11;
        const int mac = 35;
        return exception.HResult is windows or linux or mac;
    }
}
