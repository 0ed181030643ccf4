using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>The folder in which saved games meet those of the player's other computers.</summary>
public static class CloudFolder
{
    /// <summary>The environment variable that moves it, whatever the player chose.</summary>
    public const string VARIABLE = "CRUMB_CLUB_CLOUD_FOLDER";

    private const string c_preference = "CloudSavePlatform.Folder";
    private const string c_ownName = "cloud";

    /// <summary>The player has named a folder; until then it lies beside the save.</summary>
    public static bool IsChosen => Chosen is not null;

    private static string? Chosen
    {
        get
        {
            var folder = Environment.GetEnvironmentVariable(VARIABLE);
            return string.IsNullOrEmpty(folder) ? PlayerPreferences.GetString(c_preference) : folder;
        }
    }

    public static ISavedGames Open() => Chosen is { } folder
        ? new FolderSavedGames(folder, isOurs: false)
        : new FolderSavedGames(Path.Combine(SaveFolder.Path, c_ownName), isOurs: true);

    /// <summary>Remembers another folder. Who moves to it has not become somebody else, so both games are compared there.</summary>
    public static void Choose(string folder)
    {
        PlayerPreferences.SetString(c_preference, folder);
        PlayerPreferences.Delete(ACloudSavePlatform.USER_KEY);
        PlayerPreferences.Save();
    }
}
