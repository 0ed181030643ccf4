namespace CrumbClub.Engine;

/// <summary>What each system does in its own way with files.</summary>
public static class SystemFiles
{
    /// <summary>Whether a file couldn't be used because another program holds it, or a part of it.</summary>
    public static bool IsHeld(Exception? exception)
    {
        const int windows = unchecked((int)0x80070020);
        const int windowsPart = unchecked((int)0x80070021);
        const int linux = 11;
        const int mac = 35;
        return exception is IOException { HResult: windows or windowsPart or linux or mac };
    }

    /// <summary>Lifts a read-only mark, which keeps Windows from replacing the file.</summary>
    public static void MakeWritable(string path)
    {
        var file = new FileInfo(path);
        if (!file.Exists || !file.IsReadOnly)
            return;
        try
        {
            file.IsReadOnly = false;
        }
        catch (UnauthorizedAccessException)
        {
            // Other systems let the owner of a folder replace even files of other users.
        }
    }
}
