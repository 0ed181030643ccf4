using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The cards of players and the player's name. All screens can open them, also before the player has friends.</summary>
internal sealed class PlayerInfoScreen : ScreenBase
{
    public PlayerCardPopup CardPopup { get; set; } = null!;

    public PlayerNamePopup NamePopup { get; set; } = null!;

    private static PlayerInfoScreen? Current => ScreenInstance<PlayerInfoScreen>.Current;

    public static void OpenLocalPlayerInfo() => Current?.CardPopup.Open(null);

    public static void OpenPlayerInfo(long friend) => Current?.CardPopup.Open(friend);

    public static void OpenPlayerNamePopup() => Current?.NamePopup.OpenScreen();

    protected override void OnWake() => ScreenInstance<PlayerInfoScreen>.Set(this);
}
