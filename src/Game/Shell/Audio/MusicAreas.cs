namespace CrumbClub.Game.Shell;

/// <summary>Which tune belongs to which screen and mode. The names are those of the scores.</summary>
internal static class MusicAreas
{
    public const string Fight = "fight";

    private const string c_catRoom = "catroom";
    private const string c_menus = "menus";
    private const string c_shop = "shop";
    private const string c_party = "party";
    private const string c_garden = "garden";

    /// <summary>None for a screen that leaves the music to what lies below it, as small popups do.</summary>
    public static string? Of(SceneName screen) => screen switch
    {
        SceneName.CatSelection or SceneName.CatCreator or SceneName.ItemsCollection or SceneName.PhotoShoot => c_catRoom,
        SceneName.Map or SceneName.StickerCollection or SceneName.Prestige or SceneName.CurrentMission or SceneName.Settings
            or SceneName.Inbox or SceneName.Credits => c_menus,
        SceneName.Store or SceneName.Offer or SceneName.Gacha or SceneName.GachaOdds or SceneName.DailySpin => c_shop,
        SceneName.LimitedTimeEvents or SceneName.LimitedTimeEventDetails or SceneName.LimitedTimeEventResults => c_party,
        SceneName.Social => c_garden,
        _ => null
    };

    /// <summary>What plays while no screen has a tune of its own.</summary>
    public static string Of(ModeType mode) => mode switch
    {
        ModeType.EventMode or ModeType.DailyMode => c_party,
        ModeType.DailyDonut => "donuts",
        ModeType.Tower => "tower",
        _ => "kitchen"
    };

    /// <summary>Whether the mode's own tune also plays during fights.</summary>
    public static bool HasFightsOfItsOwn(ModeType mode) => mode is ModeType.DailyDonut or ModeType.Tower;
}
