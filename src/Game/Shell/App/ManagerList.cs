using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

/// <summary>
/// The scene managers in the order in which they are made; each may rely on those before it. The names are also the
/// texts of the load screen's steps.
/// </summary>
public static class ManagerList
{
    public static IReadOnlyList<(string Name, Action<SceneObject> Build)> All { get; } =
    [
        ("ProfileManager", static root =>
        {
            root.Add<ProfileManager>();
            root.Add<TrackingManager>();
            root.Add<GyroManager>();
        }),
        ("VisualDatabasesManager", static root => root.Add<VisualDatabasesManager>()),
        ("ModeManager", static root => root.Add<ModeManager>()),
        ("LimitedTimeEventsManager", static root => root.Add<LimitedTimeEventsManager>()),
        ("StoreManager", static root => root.Add<StoreManager>()),
        ("CurrencyFlyingManager", static root =>
        {
            root.Add<ObjectPoolManager>();
            root.Add<CurrencyFlyingManager>();
        }),
        ("InventoryManager", static root =>
        {
            root.Add<PlayerInventoryManager>();
            root.Add<FanInventoryManager>();
        }),
        ("ClickerEngine", static root => root.Add<ClickerEngine>()),
        ("WorldProgressionManager", static root =>
        {
            root.Add<WorldProgressionManager>();
            root.Add<ProgressionRewardManager>();
            root.Add<ProgressionThemeManager>();
        }),
        ("CoinStackManager", static root => root.Add<CoinStackManager>()),
        ("PrestigeManager", static root => root.Add<PrestigeManager>()),
        ("EarningsMultiplierManager", static root => root.Add<EarningsMultiplierManager>()),
        ("AutoClickerManager", static root => root.Add<AutoClickerManager>()),
        ("OfflineEarningsManager", static root => root.Add<OfflineEarningsManager>()),
        ("GameplayGiftManager", static root => root.Add<GameplayGiftManager>()),
        ("CurrentMissionManager", static root => root.Add<CurrentMissionManager>()),
        ("SocialManager", static root =>
        {
            root.Add<InboxManager>();
            root.Add<SocialManager>();
            root.Add<Garden>();
        }),
    ];

    /// <summary>Makes one manager, or a few that belong together, inactive until they are complete.</summary>
    public static SceneObject Create(string name, Action<SceneObject> build, SceneObject parent)
    {
        var root = new SceneObject(name);
        root.SetActive(false);
        root.SetParent(parent, keepWorldPlace: false);
        build(root);
        root.SetActive(true);
        return root;
    }
}
