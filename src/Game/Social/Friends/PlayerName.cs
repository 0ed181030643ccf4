using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>The player's name. A new one applies at once and is sent to the club as soon as that is possible.</summary>
public static class PlayerName
{
    private const string c_chosen = "social:name";
    private const string c_isUnsent = "social:name is new";

    /// <summary>What is saved for a player who keeps the name that the game suggests; older games saved it in the player's language.</summary>
    private static readonly string[] s_nobody = ["You", "Toi", "Você", "أنت"];

    /// <summary>What friends see, if their games can draw it.</summary>
    public static string Current => First(Chosen, Default);

    /// <summary>What the game calls the player, who is "You" until there is a name.</summary>
    public static string Own => First(PlayerTexts.ToReadable(Chosen), Suggested);

    /// <summary>Whoever keeps the name that the game suggests has chosen none, and it follows the language.</summary>
    private static string Chosen =>
        First(Save.GetString(c_chosen), Users?.CurrentUser?.Alias) is var name && s_nobody.Contains(name) ? "" : name;

    /// <summary>The name until the player chooses one: that of a random cat.</summary>
    private static string Default
    {
        get
        {
            var record = ProfileManager.Instance!.PlayerProfile.SocialData;
            if (record.DefaultNameSet.Length == 0)
            {
                var cats = App.DefinitionManager.GetIdleGeneratorDefinitions();
                record.DefaultNameSet = LocalizationUtil.GetNameLocalization(cats[Stage.Current.Random.Next(cats.Count)].ID);
            }
            return record.DefaultNameSet;
        }
    }

    private static string Suggested => LocalizationUtil.GetNameLocalization(App.DefinitionManager.GetClickerGeneratorDefinition().ID);

    private static KeyValueSave Save => DefaultSave.Instance;

    private static UserService? Users => CoreObjectManager.ServiceManager?.GetService<UserService>();

    /// <summary>One letter that can be seen is enough.</summary>
    public static bool IsGood(string name) => PlayerTexts.ToReadable(name).Length > 0;

    public static void Choose(string name)
    {
        if (!IsGood(name))
            return;
        var readable = PlayerTexts.ToReadable(name);
        Save.SetString(c_chosen, readable == Suggested ? s_nobody[0] : readable);
        Save.SetBool(c_isUnsent, true);
        ProfileManager.SaveProfile(instant: true);
        App.GameEventManager.AliasChanged();
        SendNew();
    }

    /// <summary>Sends a new name to the club.</summary>
    internal static async void SendNew()
    {
        if (!Save.GetBool(c_isUnsent) || !Post.IsOpen || Users is not { } users)
            return;
        var name = Current;
        try
        {
            // Meanwhile the player may have chosen another one.
            if ((await users.ChangeCurrentUserAlias(name)).Success && name == Current)
                Save.SetBool(c_isUnsent, false);
        }
        catch (OperationCanceledException)
        {
            // Sent again after the next refresh of the inbox.
        }
    }

    private static string First(params ReadOnlySpan<string?> names)
    {
        foreach (var name in names)
        {
            if (PlayerTexts.Clean(name) is { Length: > 0 } clean)
                return clean;
        }
        return "";
    }
}
