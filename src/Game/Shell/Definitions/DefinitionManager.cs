/*
 * Reads the game's tables from JSON files in the constructor and hands them out through getters.
 * The tables read by LoadOverridable are also registered with RemoteConfigDatabaseHolder, which
 * can later overwrite those same objects, so what a getter returns may hold other rows after an
 * update. The lookups by ID hold no logic of their own and pass the search on to the table. Other
 * code reaches the shared object through Instance, while VisualDatabasesManager calls the static
 * Load with Folder for tables that it keeps itself.
 */
using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

/// <summary>All content and balancing numbers of the game, in one place.</summary>
public sealed class DefinitionManager
{
    /// <summary>
    /// The readonly fields fix which object is held, not its contents: an update from remote
    /// configuration changes a registered table in place.
    /// </summary>
    private readonly CostDatabase m_costDatabase;
    private readonly RewardDatabase m_rewardDatabase;
    private readonly GeneratorIdleDatabase m_generatorIdleDatabase;
    private readonly GeneratorIdleBuffsDatabase m_generatorIdleBuffsDatabase;
    private readonly GeneratorClickerDatabase m_generatorClickerDatabase;
    private readonly WorldProgressionDatabase m_worldProgressionDatabase;
    private readonly ProgressionRewardsDatabase m_progressionRewardsDatabase;
    private readonly ProgressionThemeSequenceDatabase m_progressionThemeSequenceDatabase;
    private readonly GeneratorLevelMultipliersDatabase m_generatorLevelMultipliersDatabase;
    private readonly BuffDatabase m_buffDatabase;
    private readonly LimitedTimeEventDefinitionDatabase m_limitedTimeEventDefinitionDatabase;
    private readonly ItemDatabase m_itemDatabase;
    private readonly ItemFanDatabase m_itemFanDatabase;
    private readonly MergeRequirementDatabase m_mergeRequirementDatabase;
    private readonly GameplayGiftDatabase m_gameplayGiftDatabase;
    private readonly MissionDatabase m_missionDatabase;
    private readonly TutorialFeatureUnlockDatabase m_tutorialFeatureUnlockDatabase;
    private readonly TutorialStepDatabase m_tutorialStepDatabase;
    private readonly OfferDatabase m_offerDatabase;
    private readonly MainGachaDatabase m_mainGachaDatabase;
    private readonly PlantDatabase m_plantDatabase;
    private readonly SocialGiftDatabase m_socialGiftDatabase;
    private readonly List<MainGachaDatabase> m_seedPackGachaDatabases;
    private readonly ProgressionThemeDatabase m_progressionThemeDatabase;
    private readonly FoodItemDatabase m_foodItemDatabase;
    private readonly CatStyleDatabases m_catStyleDatabases;
    private readonly ItemVisualDatabase m_itemVisualDatabase;
    private readonly WelcomeBackOffers m_welcomeBackOffers;
    private readonly StoreCatalogue m_storeCatalogue;
    private readonly SplitTestDatabase m_splitTestDatabase;

    /// <summary>Loads every table from the folder that holds them.</summary>
    public DefinitionManager(string folder)
    {
        // "Costs" is only the key for remote configuration. The file is still named after the
        // type, CostDatabase.json.
        m_costDatabase = LoadOverridable<CostDatabase>(folder, "Costs");
        m_rewardDatabase = LoadOverridable<RewardDatabase>(folder, "Rewards");
        // Load registers nothing, so RemoteConfigDatabaseHolder gets no key for this table and its
        // updates can't reach it.
        m_generatorIdleDatabase = Load<GeneratorIdleDatabase>(folder);
        m_generatorIdleBuffsDatabase = Load<GeneratorIdleBuffsDatabase>(folder);
        m_generatorClickerDatabase = Load<GeneratorClickerDatabase>(folder);
        m_worldProgressionDatabase = LoadOverridable<WorldProgressionDatabase>(folder, "Worlds");
        m_progressionRewardsDatabase = Load<ProgressionRewardsDatabase>(folder);
        m_progressionThemeSequenceDatabase = Load<ProgressionThemeSequenceDatabase>(folder);
        m_generatorLevelMultipliersDatabase = Load<GeneratorLevelMultipliersDatabase>(folder);
        m_buffDatabase = Load<BuffDatabase>(folder);
        m_limitedTimeEventDefinitionDatabase = Load<LimitedTimeEventDefinitionDatabase>(folder);
        m_itemDatabase = Load<ItemDatabase>(folder);
        m_itemFanDatabase = Load<ItemFanDatabase>(folder);
        m_mergeRequirementDatabase = Load<MergeRequirementDatabase>(folder);
        m_gameplayGiftDatabase = Load<GameplayGiftDatabase>(folder);
        m_missionDatabase = Load<MissionDatabase>(folder);
        // The key differs from the type's name here too: updates come under "FeatureUnlocks", the
        // rows from TutorialFeatureUnlockDatabase.json.
        m_tutorialFeatureUnlockDatabase = LoadOverridable<TutorialFeatureUnlockDatabase>(folder, "FeatureUnlocks");
        m_tutorialStepDatabase = Load<TutorialStepDatabase>(folder);
        m_offerDatabase = Load<OfferDatabase>(folder);
        // One table from MainGachaDatabase.json. The seed packs below use the same type but have a
        // file of their own.
        m_mainGachaDatabase = Load<MainGachaDatabase>(folder);
        m_plantDatabase = Load<PlantDatabase>(folder);
        m_socialGiftDatabase = Load<SocialGiftDatabase>(folder);
        // The name has to be given, because the type's own name is that of the generic list,
        // "List`1", and not of its content. This reads SeedPackGachaDatabases.json, whose root
        // must be an array of gacha tables.
        m_seedPackGachaDatabases = Load<List<MainGachaDatabase>>(folder, "SeedPackGachaDatabases");
        m_progressionThemeDatabase = Load<ProgressionThemeDatabase>(folder);
        m_foodItemDatabase = Load<FoodItemDatabase>(folder);
        m_catStyleDatabases = Load<CatStyleDatabases>(folder);
        m_itemVisualDatabase = Load<ItemVisualDatabase>(folder);
        // The key is a constant of the type. An update must use exactly this key, since
        // UpdateDatabase ignores one it doesn't know.
        m_welcomeBackOffers = LoadOverridable<WelcomeBackOffers>(folder, WelcomeBackOffers.Key);
        m_storeCatalogue = LoadOverridable<StoreCatalogue>(folder, StoreCatalogue.Key);
        // An update of this table is held to the range in SplitTestDatabase.IsSound: a
        // FriendListLimit of 1 to 1000 passes, while 0 or 1001 makes the update throw and leaves
        // the table as it was.
        m_splitTestDatabase = LoadOverridable<SplitTestDatabase>(folder, "SplitTest");
    }

    /// <summary>Where the game's own tables lie.</summary>
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content", "data");

    /// <summary>
    /// Nothing is cached here; App is asked at each access, so the result is whichever manager App
    /// holds at that moment.
    /// </summary>
    public static DefinitionManager Instance => App.DefinitionManager;

    /// <summary>
    /// Returns the registered object itself. Code that holds on to it sees later updates, but a
    /// list taken out of it earlier may be the replaced one.
    /// </summary>
    public CostDatabase GetCostDatabase() => m_costDatabase;

    public RewardDatabase GetRewardDatabase() => m_rewardDatabase;

    public GeneratorIdleDatabase GetGeneratorIdleDatabase() => m_generatorIdleDatabase;

    public GeneratorIdleBuffsDatabase GetGeneratorIdleBuffsDatabase() => m_generatorIdleBuffsDatabase;

    public WorldProgressionDatabase GetWorldProgressionDatabase() => m_worldProgressionDatabase;

    public ProgressionRewardsDatabase GetProgressionRewardsDatabase() => m_progressionRewardsDatabase;

    public ProgressionThemeSequenceDatabase GetProgressionThemeSequenceDatabase() => m_progressionThemeSequenceDatabase;

    public GeneratorLevelMultipliersDatabase GetGeneratorLevelMultiplierDatabase() => m_generatorLevelMultipliersDatabase;

    public BuffDatabase GetBuffDatabase() => m_buffDatabase;

    public LimitedTimeEventDefinitionDatabase GetLimitedTimeEventDefinitionDatabase() => m_limitedTimeEventDefinitionDatabase;

    /// <summary>A calendar of parties shipped with the game, or none: the club tells when they run.</summary>
    public static LimitedTimeEventScheduleDatabase? GetLimitedTimeEventScheduleDatabase() =>
        ConfigManager.Instance.GetConfig<LimitedTimeEventScheduleDatabase>();

    public ItemDatabase GetItemDatabase() => m_itemDatabase;

    public ItemFanDatabase GetItemFanDatabase() => m_itemFanDatabase;

    public MergeRequirementDatabase GetMergeRequirementDatabase() => m_mergeRequirementDatabase;

    /// <summary>
    /// VisualDatabasesManager passes this same object on, so the looks of items are loaded once,
    /// here.
    /// </summary>
    public ItemVisualDatabase GetItemVisualDatabase() => m_itemVisualDatabase;

    public GameplayGiftDatabase GetGameplayGiftDatabase() => m_gameplayGiftDatabase;

    public MissionDatabase GetMissionDatabase() => m_missionDatabase;

    public TutorialFeatureUnlockDatabase GetTutorialFeatureUnlockDatabase() => m_tutorialFeatureUnlockDatabase;

    public TutorialStepDatabase GetTutorialStepDatabase() => m_tutorialStepDatabase;

    public OfferDatabase GetOfferDatabase() => m_offerDatabase;

    public MainGachaDatabase GetMainGachaDatabase() => m_mainGachaDatabase;

    public PlantDatabase GetPlantDatabase() => m_plantDatabase;

    public SocialGiftDatabase GetSocialGiftDatabase() => m_socialGiftDatabase;

    /// <summary>What can grow from each kind of seed, with its chances.</summary>
    public List<MainGachaDatabase> GetSeedPackGachaDatabases() => m_seedPackGachaDatabases;

    public WelcomeBackOffers GetWelcomeBackOffers() => m_welcomeBackOffers;

    public StoreCatalogue GetStoreCatalogue() => m_storeCatalogue;

    /// <summary>
    /// Ask this again when a switch matters, rather than storing its value, because an update can
    /// change it while the game runs.
    /// </summary>
    public SplitTestDatabase GetSplitTestDatabase() => m_splitTestDatabase;

    public ProgressionThemeDatabase GetProgressionThemeDatabase() => m_progressionThemeDatabase;

    public FoodItemDatabase GetFoodItemDatabase() => m_foodItemDatabase;

    /// <summary>
    /// VisualDatabasesManager takes the base, idle, event and adversary looks of cats from this one
    /// object.
    /// </summary>
    public CatStyleDatabases GetCatStyleDatabases() => m_catStyleDatabases;

    /// <summary>
    /// The result may be null, so callers have to handle an ID without a row. Rows found before an
    /// update may no longer be the ones in the table.
    /// </summary>
    public CostDefinition? GetCostByID(string? id) => m_costDatabase.GetDefinitionByID(id);

    public RewardDefinition? GetRewardByID(string? id) => m_rewardDatabase.GetDefinitionByID(id);

    /// <summary>
    /// Passes on the table's list without copying it, so treat it as read-only: adding or sorting
    /// here could change the table for other callers.
    /// </summary>
    public List<GeneratorDefinition> GetIdleGeneratorDefinitions() => m_generatorIdleDatabase.Definitions;

    public GeneratorDefinition? GetIdleGeneratorDefinition(string? id) => m_generatorIdleDatabase.GetDefinitionByID(id);

    public List<GeneratorBuffSetDefinition> GetGeneratorBuffSetDefinitionDefinitions() =>
        m_generatorIdleBuffsDatabase.Definitions;

    public GeneratorBuffSetDefinition? GetGeneratorBuffSetDefinitionDefinition(string? id) =>
        m_generatorIdleBuffsDatabase.GetDefinitionByID(id);

    public List<GeneratorLevelMultiplierDefinition> GetGeneratorLevelMultiplierDefinitions() =>
        m_generatorLevelMultipliersDatabase.Definitions;

    /// <summary>The player's cat.</summary>
    public GeneratorDefinition GetClickerGeneratorDefinition() => m_generatorClickerDatabase.GetDefinition();

    /// <summary>The world of the main game, or none when there is no world.</summary>
    public WorldProgressionDefinition? GetWorldProgressionDefinition() =>
        m_worldProgressionDatabase.GetBaseWorldDefinition();

    public BuffDefinition? GetBuffDefinitionByID(string? id) => m_buffDatabase.GetDefinitionByID(id);

    /// <summary>
    /// The result keeps the order and length of the IDs, with null where one is unknown. For "a",
    /// "x", "b" without a row "x" it has three entries, the middle one null, so positions still
    /// match those of the request.
    /// </summary>
    public List<BuffDefinition?> GetBuffDefinitionsByIDs(IEnumerable<string> ids) =>
        m_buffDatabase.GetDefinitionsByIDs(ids);

    /// <summary>Reads one table; its file is called as its type, unless named otherwise.</summary>
    public static T Load<T>(string folder, string? name = null) =>
        DefinitionJson.Read<T>(File.ReadAllText(Path.Combine(folder, $"{name ?? typeof(T).Name}.json")));

    /// <summary>
    /// Loads a table and opens it to remote configuration. The type must derive from
    /// RemoteConfigDatabase, because registering needs its Copy and updating its IsSound. Creating
    /// a second manager registers its tables under the same keys, after which updates reach only
    /// those and no longer the first manager's.
    /// </summary>
    private static T LoadOverridable<T>(string folder, string remoteConfigKey) where T : RemoteConfigDatabase
    {
        // The key isn't passed on, so the file keeps the name of the type.
        var database = Load<T>(folder);
        // Register stores this object and a shallow copy of it as the shipped state, against which
        // IsSound judges updates. It therefore has to come after loading and before anything
        // changes the table.
        RemoteConfigDatabaseHolder.Register(remoteConfigKey, database);
        // This must be the registered object, not a copy, or updates would change a table that the
        // game doesn't read.
        return database;
    }
}
