using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

/// <summary>All screens, each with the scene that builds it.</summary>
public static class SceneTable
{
    /// <summary>The tabs of the bottom bar that a screen answers to. The others stay dark, whatever the player has reached.</summary>
    public static IReadOnlyList<BottomBarButtonType> Tabs { get; } =
    [
        BottomBarButtonType.ClickerGeneratorTab, BottomBarButtonType.PrestigeTab, BottomBarButtonType.StoreTab,
        BottomBarButtonType.EventsTab, BottomBarButtonType.OutfitsTab, BottomBarButtonType.SocialTab,
    ];

    public static IReadOnlyList<SceneType> All { get; } =
    [
        new(SceneName.ModeLoad, static () => new ModeLoadScene()),
        new(SceneName.SideButtons, static () => new SideButtonScene()),
        new(SceneName.GameVisuals, static () => new GameVisualsScene()),
        new(SceneName.Game, static () => new GameScene()),
        new(SceneName.CatSelection, static () => new CatSelectionScene()),
        new(SceneName.CatCreator, static () => new CatCreatorScene()),
        new(SceneName.OfflineEarnings, static () => new OfflineEarningsScene()),
        new(SceneName.Offline, static () => new OfflineScene()),
        new(SceneName.ExitGamePopup, static () => new ExitGameScene()),
        new(SceneName.BottomBar, static () => new BottomBarScene()),
        new(SceneName.GeneratorUI, static () => new GeneratorsScene()),
        new(SceneName.LimitedTimeEvents, static () => new LimitedTimeEventsScene()),
        new(SceneName.LimitedTimeEventDetails, static () => new LimitedTimeEventDetailsScene()),
        new(SceneName.LimitedTimeEventResults, static () => new LimitedTimeEventResultsScene()),
        new(SceneName.StickerCollection, static () => new StickerCollectionScene()),
        new(SceneName.ConsentPopup, static () => new ConsentScene()),
        new(SceneName.EnableNotifications, static () => new EnableNotificationsScene()),
        new(SceneName.ProfileConflict, static () => new ProfileConflictScene()),
        new(SceneName.ItemsCollection, static () => new ItemCollectionScene()),
        new(SceneName.Tutorial, static () => new TutorialScene()),
        new(SceneName.CurrentMission, static () => new CurrentMissionScene()),
        new(SceneName.Settings, static () => new SettingsScene()),
        new(SceneName.Credits, static () => new CreditsScene()),
        new(SceneName.Debug, static () => new DebugScene()),
        new(SceneName.RateGame, static () => new RateGameScene()),
        new(SceneName.Social, static () => new SocialScene()),
        new(SceneName.PlayerInfo, static () => new PlayerInfoScene()),
        new(SceneName.Inbox, static () => new InboxScene()),
        new(SceneName.PhotoShoot, static () => new PhotoShootScene()),
        new(SceneName.TowerMode, static () => new TowerModeScene()),
        new(SceneName.DailyDonuts, static () => new DailyDonutsScene()),
        new(SceneName.DailySpin, static () => new DailySpinScene()),
        new(SceneName.LimitedTimeEventFlashEvent, static () => new LimitedTimeEventFlashEventScene()),
        new(SceneName.Store, static () => new StoreScene()),
        new(SceneName.Gacha, static () => new GachaScene()),
        new(SceneName.GachaOdds, static () => new GachaOddsScene()),
        new(SceneName.Offer, static () => new OfferScene()),
        new(SceneName.NeedMoreCurrency, static () => new NeedMoreCurrencyScene()),
        new(SceneName.Map, static () => new MapScene()),
        new(SceneName.Prestige, static () => new PrestigeScene()),
        new(SceneName.EarningsMultiplier, static () => new EarningsMultiplierScene()),
        new(SceneName.GameplayGifts, static () => new GameplayGiftScene()),
    ];
}
