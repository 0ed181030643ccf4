using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The cards of players and the player's name. All screens can open them, also before the player has friends.</summary>
internal sealed class PlayerInfoScreen : ScreenBase
{
    // Like the game it belongs to its thread.
    [ThreadStatic]
    private static PlayerInfoScreen? s_instance;

    public PlayerCardPopup CardPopup { get; set; } = null!;

    public PlayerNamePopup NamePopup { get; set; } = null!;

    public static void OpenLocalPlayerInfo() => s_instance?.CardPopup.Open(null);

    public static void OpenPlayerInfo(long friend) => s_instance?.CardPopup.Open(friend);

    public static void OpenPlayerNamePopup() => s_instance?.NamePopup.OpenScreen();

    protected override void OnWake() => s_instance = this;

    protected override void OnDestroy()
    {
        if (ReferenceEquals(s_instance, this))
            s_instance = null;
    }
}
