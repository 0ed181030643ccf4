using System.Collections;
using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Game.Tutorial;
using CrumbClub.Localisation;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

// Starts managers and screens in order behind the load screen, and again when another saved game is loaded.
public sealed partial class App
{
    private const double REMOTE_CONFIG_TIMEOUT = 6;
    private const double DUNVEL_LOGIN_TIMEOUT = 5;
    private const double c_faultReportTimeout = 5;

    /// <summary>The boot goes on without an answer after this; events that arrive later are still used.</summary>
    private const double c_eventsTimeout = 15;

    /// <summary>Steps of the loading bar after the managers. It closes before it shows the last two.</summary>
    private const int c_stepsAfterManagers = 5;

    private readonly List<SceneObject> m_loadedManagers = [];
    private SceneObject? m_loadScreen;
    private Sequence? m_boot;
    private bool m_isBooting;

    /// <summary>The managers to make, each with the name that the load screen tells.</summary>
    public IReadOnlyList<(string Name, Action<SceneObject> Build)> ManagersToLoad { get; set; } = ManagerList.All;

    /// <summary>The screens that can be opened; tests of the rules alone set none.</summary>
    public IReadOnlyList<SceneType> Scenes { get; set; } = SceneTable.All;

    /// <summary>Builds the screen that covers the boot.</summary>
    public Func<SceneObject>? LoadScreen { get; set; }

    public bool IsBooting => m_isBooting;

    /// <summary>Starts the game, or starts it anew on the bytes of another saved game.</summary>
    public void Begin(byte[]? reloading = null)
    {
        WatchSaves();
        m_boot = StartSequence(Boot(reloading, m_boot));
    }

    private static SaveFileMemoryStream StreamOf(byte[] cloudData) => new(new MemoryStream(cloudData));

    /// <summary>Waits for work that may fail; the game goes on either way.</summary>
    private static IEnumerator Attempt(string what, Task work)
    {
        while (!work.IsCompleted)
            yield return null;
        if (work.Exception is { } failure)
            FaultReportManager.ReportFault($"{what} failed at the start: {failure.GetBaseException()}");
    }

    private static IEnumerator WaitAtMost(double seconds, Func<bool> isDone)
    {
        var deadline = Stage.Current.Time.RealNow + seconds;
        while (!isDone() && Stage.Current.Time.RealNow < deadline)
            yield return null;
    }

    private static void UpdateProgress(string step, float progress) => GameEventManager.AppLoadProgress(step, progress);

    private IEnumerator LoadApp(byte[]? cloudData)
    {
        while (m_isBooting)
            yield return null;
        if (cloudData is not null && !DefaultSave.Instance.CanLoadFrom(StreamOf(cloudData)))
        {
            FaultReportManager.ReportFault("The other saved game can't be read. This one goes on.");
            Tell("SaveDamagedH", LocalizationUtil.GetLocalization("CloudSaveUnreadable"));
            yield break;
        }

        m_isBooting = true;
        m_loadScreen = LoadScreen?.Invoke();
        if (cloudData is not null)
            yield return CloseOldGame(cloudData);
        CreateManagers();
        GameDunvelManager.Instance?.Follow(m_gameEventManager);
        m_gameStateManager.ChangeGameState(GameState.Loading);
        m_gameStateManager.ShouldSaveLastDateTime = false;
        if (cloudData is null)
            yield return Attempt("Languages", LocalisationManager.Instance.InitialiseAsync());
        m_loadScreen?.Get<AppLoadUI>()?.Initialize(isFirstStart: cloudData is null);
        if (cloudData is null)
            yield return Attempt("Signing in", GameServicesManager.Initialise());
        // Draw the load screen before the long steps begin.
        yield return Wait.EndOfFrame;
        yield return null;

        var step = 1f / (ManagersToLoad.Count + c_stepsAfterManagers);
        yield return LoadManagers(step);
        yield return AskOnlineServices(step);
        yield return OpenKitchen(step);
        yield return WelcomePlayer();
        m_isBooting = false;
        ShowOtherGames();
        AudioManager.Instance.StartMusic();
        if (cloudData is null)
            GameCloudSaveManager.Instance.Initialise();
        GameNotifications.Instance.Initialise();
        // Runs on the screen manager, so that it ends with these screens when another saved game is loaded.
        if (ConsentPopup.IsDue)
            SceneStateManager.Instance!.StartSequence(ConsentPopup.OpenWhenIdle());
        PublicUserStorageManager.Instance?.Initialise();
    }

    private IEnumerator CloseOldGame(byte[] cloudData)
    {
        // In this state nothing is saved, so quitting now can't write the old game over the new one.
        m_gameStateManager.ChangeGameState(GameState.Loading);
        if (SceneStateManager.Instance is { } screens)
            yield return screens.UnloadAllScenes();
        // Not at the end of the frame: SingletonInstance would find the old managers beside the new ones.
        foreach (var manager in m_loadedManagers)
            manager.DestroyNow();
        m_loadedManagers.Clear();
        DefaultSave.Instance.LoadFrom(StreamOf(cloudData));
        m_gameEventManager.CloudSaveLoaded();
    }

    private IEnumerator LoadManagers(float step)
    {
        for (var i = 0; i < ManagersToLoad.Count; i++)
        {
            var (name, build) = ManagersToLoad[i];
            m_loadedManagers.Add(CreateWhole(name, build));
            UpdateProgress(name, step * (i + 1));
            while (!CheckOnlineOnlyState())
                yield return null;
        }

        m_loadedManagers.Add(ManagerList.Create("Screens", root =>
        {
            root.Add<FeatureUnlockManager>();
            root.Add<SceneStateManager>().Scenes = Scenes;
            root.Add<TutorialSequenceManager>();
            root.Add<SystemAudioManager>();
            root.Add<SceneMusic>();
            root.Add<Fanfares>();
            root.Add<ProgressionAudio>();
        }, Object));
    }

    private bool CheckOnlineOnlyState()
    {
        var isOnline = GameStateManager.IsConnectedToInternet();
        m_loadScreen?.Get<AppLoadUI>()?.ToggleOfflineUI(!isOnline);
        return isOnline;
    }

    private IEnumerator AskOnlineServices(float step)
    {
        // Without a club there is no login to wait for.
        if (GameDunvelManager.Instance is not null)
            yield return WaitAtMost(DUNVEL_LOGIN_TIMEOUT, static () => GameDunvelManager.IsLoggedIn);
        UpdateProgress("BootFaultReportManager", step * ManagersToLoad.Count);
        FaultReportManager.SetupDunvelId(GameDunvelManager.GetDunvelId());
        yield return WaitAtMost(c_faultReportTimeout, static () => FaultReportManager.IsInitialized);
        UpdateProgress("RemoteConfigQuery", step * (ManagersToLoad.Count + 1));
        if (RemoteBalancingManager.Instance is not { } balancing)
            yield break;
        balancing.RequestRemoteConfig(GameDunvelManager.GetDunvelId().ToString(CultureInfo.InvariantCulture));
        yield return WaitAtMost(REMOTE_CONFIG_TIMEOUT, () => balancing.Complete);
        if (!balancing.Complete)
            balancing.Abort();
    }

    private IEnumerator OpenKitchen(float step)
    {
        UpdateProgress("LTEInitialization", step * (ManagersToLoad.Count + 2));
        FeatureUnlockManager.Instance!.Initalize();
        var screens = SceneStateManager.Instance!;
        screens.Initialize();
        if (LimitedTimeEventsManager.Instance is { } events)
        {
            var news = events.Initialize();
            yield return WaitAtMost(c_eventsTimeout, () => news.IsCompleted);
            if (news.IsCompleted)
                yield return Attempt("Events", news);
            else
                // Start updates without the club's answer: daily resets and the ends of parties depend on them.
                events.Enabled = true;
        }

        GameEventManager.AppLoadComplete();
        if (ProfileManager.Instance is { } profile)
        {
            profile.Wallet.ClaimPendingRewards(instant: true);
            profile.Wallet.ClaimPendingCurrencies();
        }

        GameStateManager.ChangeGameState(GameState.Playing);
        UpdateProgress("BootIsLoadingOrUnloadingScene", step * (ManagersToLoad.Count + 3));
        while (screens.IsLoadingOrUnloadingScene)
            yield return null;
        RequireKitchen(screens);
        GameCamera.Instance?.Initialize();
        GameEventManager.BootProgressComplete();
        yield return null;
    }

    private IEnumerator WelcomePlayer()
    {
        var lastMode = ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileTracking.LastPlayedMode;
        if (lastMode == ModeType.EventMode && LimitedTimeEventsManager.Instance is { } events
            && events.LastSavedEventIsCurrentEvent() && ModeManager.Instance is { } modes)
        {
            modes.ChangeMode(ModeType.EventMode);
            while (modes.IsChangingModes)
                yield return null;
        }
        else
        {
            GameStateManager.ModeChangePauseGame(false);
        }

        GameStateManager.ShouldSaveLastDateTime = true;
        GameStateManager.PauseGame(
            OfflineEarningsManager.Instance is { } away && away.CheckEarningsOnBoot(), PauseReason.TimeAway);
        if (StoreManager.Instance?.OfferManager is { } offers)
        {
            offers.CheckWelcomeBackOffer(OfflineEarningsManager.Instance?.TimeAway.TotalSeconds ?? 0);
            offers.TryGiveTimelineOfferOnBoot();
        }

        ProfileManager.Instance?.PlayerProfile.NoteTime();
        ProfileManager.SaveProfile(instant: true);
        TellDamagedSave();
        TutorialSequenceManager.Instance?.CheckBootSequence();
        m_loadScreen?.Destroy();
        m_loadScreen = null;
    }
}
