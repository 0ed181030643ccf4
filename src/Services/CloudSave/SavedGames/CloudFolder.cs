using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>The folder through which the player's computers share saved games.</summary>
public static class CloudFolder
{
    /// <summary>Environment variable that overrides the folder chosen by the player.</summary>
    public const string VARIABLE = "CRUMB_CLUB_CLOUD_FOLDER";

    private const string c_preference = "CloudSavePlatform.Folder";
    private const string c_ownName = "cloud";

    /// <summary>The player has named a folder; until then it lies beside the save.</summary>
    public static bool IsChosen => Chosen is not null;

    private static string? Given => Environment.GetEnvironmentVariable(VARIABLE) is { Length: > 0 } folder ? folder : null;

    /// <summary>Earlier versions kept an empty name when the player closed the dialog.</summary>
    private static string? Chosen => Given ?? (PlayerPreferences.GetString(c_preference) is { Length: > 0 } folder ? folder : null);

    /// <summary>Whether the folder that the player named isn't there any more, so that another one is needed.</summary>
    public static Task<bool> IsGone()
    {
        var folder = Given is null ? Chosen : null;
        return Task.Run(() => folder is not null && !Directory.Exists(folder));
    }

    public static ISavedGames Open() => Chosen is { } folder
        ? new FolderSavedGames(folder, isOurs: false)
        : new FolderSavedGames(Path.Combine(SaveFolder.Path, c_ownName), isOurs: true);

    /// <summary>Remembers another folder.</summary>
    public static void Choose(string folder)
    {
        PlayerPreferences.SetString(c_preference, folder);
        PlayerPreferences.Save();
    }
}
