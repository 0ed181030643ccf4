using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>
/// The player's own folder for everything the game keeps. Only one running copy of the game may claim it,
/// since two would overwrite each other's progress.
/// </summary>
public static class SaveFolder
{
    /// <summary>The environment variable that moves the folder.</summary>
    public const string VARIABLE = "CRUMB_CLUB_SAVE_FOLDER";

    private const string c_appId = "crumb-club";

    [ThreadStatic]
    private static string? s_path;

    [ThreadStatic]
    private static SingleCopy? s_claim;

    public static string Path => s_path ??= Create(Environment.GetEnvironmentVariable(VARIABLE));

    /// <summary>Whether this is the default folder.</summary>
    public static bool IsUsual => Path == System.IO.Path.GetFullPath(Usual);

    /// <summary>Takes the folder for this process until it ends; false when another copy has it.</summary>
    public static bool TryClaim() => (s_claim ??= SingleCopy.TryTake(Path)) != null;

    /// <summary>Leaves the present folder and goes on in another.</summary>
    internal static void MoveTo(string folder)
    {
        s_claim?.Dispose();
        s_claim = null;
        s_path = Create(folder);
    }

    private static string Usual => System.IO.Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        c_appId);

    private static string Create(string? folder)
    {
        var path = SystemFiles.CreatePrivateFolder(string.IsNullOrEmpty(folder) ? Usual : folder).FullName;
        // Another one may be a folder that the player shares.
        if (path == System.IO.Path.GetFullPath(Usual))
            SystemFiles.MakeFolderPrivate(path);
        return path;
    }
}
