using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Clicker;

/// <summary>The cats of the current mode, their buffs and powers, and the update that makes them eat.</summary>
public sealed partial class ClickerEngine : SingletonInstance<ClickerEngine>
{
    private readonly List<IdleBaseGenerator> m_baseIdleGenerators = [];
    private readonly OutfitBuffManager m_outfitBuffs;
    private double m_timeSinceUpdate;

    public ClickerEngine() => m_outfitBuffs = new OutfitBuffManager(BuffManager);

    public BuffManager BuffManager { get; } = new();

    public SkillsManager SkillsManager { get; private set; } = null!;

    public MultiBuy MultiBuy { get; } = new();

    public SocialBuffManager SocialBuffManager { get; } = new();

    public ClickerBaseGenerator BaseClickerGenerator { get; } = new();

    /// <summary>The hired cats, in the order in which they came.</summary>
    public List<IdleBaseGenerator> BaseIdleGenerators => m_baseIdleGenerators;

    /// <summary>Saved cats that this version doesn't know, kept as they are for a newer one.</summary>
    public List<GeneratorSave> UnknownCats { get; } = [];

    /// <summary>What bought packs multiply all output by.</summary>
    public double PurchaseMultiplier { get; private set; } = 1;

    public string ClickerGenerateSFX { get; set; } = "food/bite";

    public string FanGenerateSFX { get; set; } = "";

    public string AutoClickSFX { get; set; } = "food/nibble";

    /// <summary>True if hired cats eat in every frame, false if each makes separate outputs on its own timer.</summary>
    public bool UseConstentProgression { get; set; } = true;

    /// <summary>False once the generators are removed, so that a save doesn't take that for having none.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The mode of the current generators. During a mode change it is the old one until they are replaced.</summary>
    public ModeType GeneratorsMode { get; private set; }

    public static ClickerPlayerProfileGenerators GeneratorSaves(ModeType mode)
    {
        var profile = ProfileManager.Instance!.PlayerProfile;
        return mode == ModeType.EventMode
            ? profile.ClickerProfileEvents.EventClickerPlayerProfileGenerators
            : profile.ClickerPlayerProfileGenerators;
    }

    public IdleBaseGenerator? GetIdleGeneratorByID(string id) =>
        m_baseIdleGenerators.Find(generator => generator.ID == id);

    public double GetIdleOutputPerSecond(bool excludeDurationBuffs)
    {
        var output = 0.0;
        foreach (var generator in m_baseIdleGenerators)
            output += generator.OutPerSecond(excludeDurationBuffs);
        return output;
    }

    public double GetSumOfIdleGeneratorLevels()
    {
        var levels = 0.0;
        foreach (var generator in m_baseIdleGenerators)
            levels += generator.Level;
        return levels;
    }

    public void CalculatePurchaseMultiplier()
    {
        PurchaseMultiplier = 1;
        if (ModeManager.Current != ModeType.EventMode)
        {
            foreach (var purchase in ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileTracking.PurchaseHistory)
            {
                var pack = StoreManager.Instance?.TryGetIAPDefinition(purchase.ID);
                PurchaseMultiplier *= Math.Max(1, pack?.PurchaseBuffMultiplier ?? 1);
            }
        }
        BaseClickerGenerator.MarkOutputDirty();
        foreach (var generator in m_baseIdleGenerators)
            generator.MarkOutputDirty();
    }

    protected override void OnWake()
    {
        SkillsManager = new SkillsManager();
        InitializeGenerators(ModeManager.Current);
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnAppResumedTime += OnAppResumedTime;
        bus.OnModeChangeGenerators += OnModeChangeGenerators;
        bus.OnAppLoadComplete += CalculatePurchaseMultiplier;
        bus.OnPurchaseHistoryUpdated += CalculatePurchaseMultiplier;
        SocialBuffManager.Init();
        m_outfitBuffs.Init();
        IsRunning = true;
    }

    protected override void OnDisable()
    {
        IsRunning = false;
        RemoveGenerators();
        var bus = App.GameEventManager;
        bus.OnAppResumedTime -= OnAppResumedTime;
        bus.OnModeChangeGenerators -= OnModeChangeGenerators;
        bus.OnAppLoadComplete -= CalculatePurchaseMultiplier;
        bus.OnPurchaseHistoryUpdated -= CalculatePurchaseMultiplier;
        SocialBuffManager.DeInit();
        m_outfitBuffs.DeInit();
        SkillsManager.CleanUp();
    }

    protected override void OnUpdate()
    {
        var state = App.GameStateManager;
        if (state.IsPaused || state.IsLoading || state.IsWatchingAd)
            return;
        double time = Stage.Time.Delta;
        m_timeSinceUpdate += time;
        if (state.IsPlaying || state.IsVersingBoss)
        {
            if (UseConstentProgression)
            {
                WorldProgressionManager.Instance?.ProgressSubNodeWithAllGenerators(GetIdleOutputPerSecond(false) * time);
            }
            else
            {
                for (var i = 0; i < m_baseIdleGenerators.Count; i++)
                    m_baseIdleGenerators[i].UpdateGenerator(m_timeSinceUpdate);
            }
            BaseClickerGenerator.UpdateGenerator(m_timeSinceUpdate);
            m_timeSinceUpdate = 0;
        }
        BuffManager.UpdateBuffs(time);
        SkillsManager.UpdateSkillsCooldowns(time);
    }

    private void InitializeGenerators(ModeType mode)
    {
        GeneratorsMode = mode;
        var saves = GeneratorSaves(mode);
        UnknownCats.Clear();
        for (var i = 0; i < saves.IdleGenerators.Count; i++)
        {
            var save = saves.IdleGenerators[i];
            var definition = App.DefinitionManager.GetIdleGeneratorDefinition(save.ID);
            CreateIdleGenerator(definition, save, i);
            if (definition is null)
                UnknownCats.Add(save);
        }

        BaseClickerGenerator.Initialize(
            App.DefinitionManager.GetClickerGeneratorDefinition(), saves.ClickerGenerator ?? new GeneratorSave());
    }

    private IdleBaseGenerator? CreateIdleGenerator(GeneratorDefinition? definition, GeneratorSave save, int eventCatIndex)
    {
        if (definition is null)
        {
            EngineLog.Error("Couldn't Find the generator in the database");
            return null;
        }

        var mode = ModeManager.Current;
        if (mode == ModeType.Tower && FanInventoryManager.Instance?.GetEquippedItem(definition.ID) is null)
            return null;
        var generator = new IdleBaseGenerator();
        if (mode == ModeType.EventMode)
        {
            var cats = LimitedTimeEventsManager.Instance?.CurrentEvent?.Definition?.IdleCatIDs;
            generator.InitializeWithCatID(definition, save, cats?.ElementAtOrDefault(eventCatIndex) ?? "");
        }
        else
        {
            generator.Initialize(definition, save);
        }
        m_baseIdleGenerators.Add(generator);
        return generator;
    }

    private void RemoveGenerators()
    {
        foreach (var generator in m_baseIdleGenerators)
            generator.Remove();
        m_baseIdleGenerators.Clear();
        BaseClickerGenerator.Remove();
    }

    private void OnAppResumedTime(TimeSpan time, bool resumedFromAd, bool subtrackTime) =>
        SkillsManager.OnAppResumedTime(time);

    private void OnModeChangeGenerators(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        BaseClickerGenerator.Reset();
        RemoveGenerators();
        InitializeGenerators(mode);
        CalculatePurchaseMultiplier();
    }
}
