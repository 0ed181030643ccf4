using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;
using CrumbClub.Services;

namespace CrumbClub.Play;

// Short ways to what a player reaches after hours.
internal sealed partial class PlayedGame
{
    private static readonly Dictionary<SceneName, BottomBarButtonType> s_tabs = new()
    {
        [SceneName.GeneratorUI] = BottomBarButtonType.ClickerGeneratorTab,
        [SceneName.Prestige] = BottomBarButtonType.PrestigeTab,
        [SceneName.Store] = BottomBarButtonType.StoreTab,
        [SceneName.LimitedTimeEvents] = BottomBarButtonType.EventsTab,
        [SceneName.ItemsCollection] = BottomBarButtonType.OutfitsTab,
        [SceneName.Social] = BottomBarButtonType.SocialTab
    };

    /// <summary>What <see cref="Show"/> has opened and no key closes.</summary>
    private SceneName? m_shown;

    private bool m_hasCat;

    /// <summary>
    /// Makes the player one of long standing: so many trophies, friends and coins, as after another start. All powers can
    /// be unlocked, the newest friend is ready for its first trick, and the one before for a higher limit.
    /// </summary>
    public void PlayedLong(double trophies, int cats, double clothes = 0) =>
        GrowTo(PlayerState.Month with { Trophies = trophies, Cats = cats, Clothes = clothes });

    /// <summary>Starts a new game for a player who has come that far.</summary>
    public void Become(PlayerState state)
    {
        if (m_hasCat)
            StartAnew();
        ChooseCat();
        if (state.Trophies > 0 || state.Cats > 0 || state.Coins > 0)
            GrowTo(state);
    }

    /// <summary>Closes what is open and opens a screen, whether the player could yet or not.</summary>
    public void Show(SceneName scene)
    {
        CloseScreens();
        var screens = SceneStateManager.Instance!;
        if (screens.IsSceneLoaded(scene) && s_tabs.TryGetValue(scene, out var tab))
            App.UIEventManager.BottomBarButtonForcePressed(tab);
        else if (scene == SceneName.NeedMoreCurrency)
            NeedMoreCurrencyScreen.Show(CurrencyType.Premium, 10 * Wallet.GetCurrency(CurrencyType.Premium).Value + 50);
        else if (!screens.IsSceneLoaded(scene))
        {
            Open(scene);
            m_shown = scene;
        }
        StepUntil(() => screens.IsSceneLoaded(scene) && !screens.IsLoadingOrUnloadingScene, $"screen {scene}");
        Step(1.5);
        if (scene != SceneName.LimitedTimeEventDetails || ModeManager.Current != ModeType.EventMode)
            return;
        StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "party");
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 41;
        App.UIEventManager.BottomBarButtonForcePressed(BottomBarButtonType.EventsTab);
        Step(1.5);
    }

    /// <summary>Builds a screen from its code again and opens it.</summary>
    public void Rebuild(SceneName scene)
    {
        Unload(scene);
        SceneStateManager.Instance!.Load(scene);
        StepUntil(() => SceneStateManager.Instance.IsSceneLoaded(scene), $"new {scene}");
        Show(scene);
    }

    /// <summary>Some screens show what has just happened.</summary>
    private static void Open(SceneName scene)
    {
        if (scene == SceneName.DailySpin && LimitedTimeEventsManager.Instance!.CurrentDailyEvent is { } today)
        {
            Wallet.AddCurrency(CurrencyType.DailySpinTicket, 1, save: false, updateUI: true);
            today.StartClaimDailySpinReward();
            return;
        }
        if (scene == SceneName.ProfileConflict)
        {
            var facts = new GameCloudSaveIdentifier();
            facts.PopulateValuesFromGame();
            var save = new CloudProfile(new GameCloudSaveFactory().GetCurrentProfileData(), facts, isLocal: true);
            GameCloudSaveManager.Instance.ShowConflictResolution(save, save, static _ => { }, CloudSource.PLATFORM);
            return;
        }

        var party = ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;
        if (scene == SceneName.LimitedTimeEventResults)
        {
            (party.CurrentEventID, party.HasClaimedEventRewards, party.LastSaveTimeSeconds) = ("event_lantern", false, 1);
            party.EventProgression.WorldProgression = 41;
        }

        if (scene == SceneName.Gacha)
            DrawBowl();
        if (scene == SceneName.LimitedTimeEventFlashEvent)
            LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.StartFlashEvent(loadScreen: false);
        if (scene == SceneName.DailyDonuts)
            ModeManager.Instance!.ChangeMode(ModeType.DailyDonut);
        else if (scene == SceneName.LimitedTimeEventDetails && LimitedTimeEventsManager.Instance!.CurrentEvent is not null)
            ModeManager.Instance!.ChangeMode(ModeType.EventMode);
        else
            SceneStateManager.Instance!.Load(scene);
    }

    private static void DrawBowl()
    {
        var bowls = StoreManager.Instance!.GachaManager;
        bowls.GachaItem(bowls.MainGacha, openGachaScreen: false, isAdGacha: true, gachaCount: 1);
    }

    private void StartAnew()
    {
        var language = LocalisationManager.Instance!.CurrentLanguage!;
        // Without another frame: a screen that fails may be why this is asked for.
        Stage.Notices.AskToQuit();
        Close();
        m_shown = null;
        foreach (var file in Directory.GetFiles(m_folder))
            File.Delete(file);
        DeleteCopies();
        Open();
        Speak(language);
    }

    private void DeleteCopies()
    {
        foreach (var folder in Directory.GetDirectories(m_folder).Where(static folder => Path.GetFileName(folder) != "pictures"))
            Directory.Delete(folder, recursive: true);
    }

    private void CloseScreens()
    {
        if (ModeManager.Current is ModeType.DailyDonut or ModeType.EventMode)
        {
            ModeManager.Instance!.ChangeMode(ModeType.MainMode);
            StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "kitchen");
        }
        var screens = SceneStateManager.Instance!;
        for (var tries = 0; !screens.AllPermanentScreensClosed && tries < 5; tries++)
        {
            screens.CloseAllScreens();
            Step(0.6);
        }
        if (m_shown is { } scene)
            Unload(scene);
        m_shown = null;
    }

    private void Unload(SceneName scene)
    {
        SceneStateManager.Instance!.Unload(scene);
        StepUntil(() => !SceneStateManager.Instance.IsSceneLoaded(scene), $"end of {scene}");
        Step();
    }

    private void GrowTo(PlayerState state)
    {
        Wallet.AddCurrency(CurrencyType.Soft, state.Coins, save: false, updateUI: true);
        if (state.Levels >= PlayerState.Month.Levels)
        {
            Wallet.AddCurrency(CurrencyType.Premium, 5000, save: false, updateUI: true);
            Wallet.AddCurrency(CurrencyType.LevelCapCurrency, 50, save: false, updateUI: true);
            var stickers = LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager;
            stickers.GainSticker("cupcake_treat_sticker", 0);
            stickers.GainSticker("lantern_sticker", 2);
            stickers.GainSticker("snow_sticker", 3);
        }
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = state.Trophies;
        Hire(state);
        var pieces = App.DefinitionManager.GetItemDatabase().Definitions;
        foreach (var piece in pieces.Take((int)(pieces.Count * state.Clothes)))
            PlayerInventoryManager.Instance!.GainItem(piece.ID, 0, 1, piece);
        GrowGarden(state);
        Restart();
    }

    /// <summary>Friends, seeds, and something in most pots.</summary>
    private void GrowGarden(PlayerState state)
    {
        if (state.Friends == 0)
            return;
        ProfileManager.Instance!.PlayerProfile.SocialData.FriendDunvelIDs.AddRange(Enumerable.Range(3, state.Friends).Select(static id => (long)id));
        for (var seeds = CurrencyType.SeedType1; seeds <= CurrencyType.SeedType4; seeds++)
            Wallet.AddCurrency(seeds, 4 - (seeds - CurrencyType.SeedType1), save: false, updateUI: true);
        if (state.Name == "everything")
            ProfileManager.Instance.PlayerProfile.SocialData.SocialGiftRewardIds.AddRange(["social_gift_1", "social_gift_4"]);
        for (var pot = 0; pot < 3; pot++)
            Garden.Instance.PlantSeed(Garden.Instance.Slots[pot], pot);
    }

    private static void Hire(PlayerState state)
    {
        var engine = ClickerEngine.Instance!;
        var friends = App.DefinitionManager.GetIdleGeneratorDefinitions();
        while (engine.BaseIdleGenerators.Count < Math.Min(state.Cats, friends.Count))
            engine.RewardIdleGenerator(friends[engine.BaseIdleGenerators.Count]);
        engine.BaseClickerGenerator.LevelUp(state.Levels);
        if (engine.BaseIdleGenerators is not [.., var before, var newest])
            return;
        newest.LevelUp(state.Levels);
        do
            before.LevelUp(state.Levels);
        while (before.GainNextBuff());
    }
}
