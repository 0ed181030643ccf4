using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.SaveStore;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>The player's session with the club: logs in as soon as that is possible, and again whenever it is needed.</summary>
public sealed partial class GameDunvelManager : SingletonInstance<GameDunvelManager>
{
    public const string LastDunvelId = "LastDunvelId";

    /// <summary>Set in the save until the player has been told that friends need another code.</summary>
    private const string c_isRenumbered = "club:renumbered";

    /// <summary>Seconds from the start of one attempt to the next.</summary>
    private const double c_patience = 10;

    private DunvelManager m_client = null!;
    private UserService m_users = null!;
    private TimeService m_time = null!;
    private User? m_loggedUser;
    private double m_nextAttempt;
    private bool m_isLoggingIn;
    private bool m_mustLogInAnew;
    private bool m_isOutOfReach;
    private bool m_isRefused;
    private bool m_hasToldRefusal;

    /// <summary>The name by which the game knows its club; none for a game without one.</summary>
    public static string? Club => Instance?.m_client.ConnectionConfig?.Club;

    /// <summary>The player uses the built-in club, which has no other players.</summary>
    public static bool IsAlone => Club == ConnectionConfig.OwnClub;

    public static bool IsLoggedIn => Instance is { m_mustLogInAnew: false, m_loggedUser.IsAuthenticated: true };

    /// <summary>Whether a shared club will soon tell its time: nothing has failed on the way to it since the start.</summary>
    public static bool IsTimeAwaited => Instance is { m_isOutOfReach: false } session && !IsAlone
        && session.m_time.ServerTimeReliability == TimeService.Reliability.NoTime;

    /// <summary>The player's number in the club, also while it can't be reached; 0 for somebody who was never there.</summary>
    public static long GetDunvelId()
    {
        if (Instance is { m_mustLogInAnew: false } session)
        {
            if (session.m_loggedUser is { DunvelID: not 0 } logged)
                return logged.DunvelID;
            if (session.m_users.CurrentUser is { DunvelID: not 0 } current)
                return current.DunvelID;
        }
        return DefaultSave.Instance.GetLong(LastDunvelId);
    }

    /// <summary>Subscribes to the event bus of a game that starts, since each game has a bus of its own.</summary>
    public void Follow(GameEventManager game) => game.OnCloudSaveLoaded += OnCloudSaveLoaded;

    protected override void OnWake()
    {
        m_client = Get<DunvelManager>()!;
        m_users = m_client.GetService<UserService>()!;
        m_time = m_client.GetService<TimeService>()!;
    }

    protected override void OnEnable()
    {
        m_client.ReadyStateChanged += OnReadyStateChanged;
        m_client.Refused += OnRefused;
        m_users.LoginChanged += OnLoginChanged;
        m_users.SessionLost += OnSessionLost;
        m_time.Synchronised += OnSynchronised;
        Stage.Notices.Paused += OnPaused;
    }

    protected override void OnDisable()
    {
        m_client.ReadyStateChanged -= OnReadyStateChanged;
        m_client.Refused -= OnRefused;
        m_users.LoginChanged -= OnLoginChanged;
        m_users.SessionLost -= OnSessionLost;
        m_time.Synchronised -= OnSynchronised;
        Stage.Notices.Paused -= OnPaused;
    }

    protected override void OnStart() => _ = Connect();

    protected override void OnUpdate()
    {
        TellRefusal();
        TellNewNumber();
        if (m_isLoggingIn || !m_client.IsReady || Stage.Clock.Seconds < m_nextAttempt)
            return;
        if (m_mustLogInAnew || !IsLoggedIn)
        {
            m_nextAttempt = Stage.Clock.Seconds + c_patience;
            KeepTrying();
        }
        else if (m_time.ServerTimeReliability != TimeService.Reliability.TimeReliable)
        {
            m_nextAttempt = Stage.Clock.Seconds + c_patience;
            m_time.Synchronise(false);
        }
    }

    private async Task Connect()
    {
        await m_client.Connect();
        m_isOutOfReach |= !m_client.IsReady;
    }

    /// <summary>One attempt; a later frame begins the next if it fails.</summary>
    private async void KeepTrying()
    {
        m_isLoggingIn = true;
        try
        {
            if (m_mustLogInAnew || m_users.CurrentUser is { IsAuthenticated: false })
                m_users.Logout();
            m_mustLogInAnew = false;
            if (await LogToDunvel())
                m_time.Synchronise(false);
            else
                m_isOutOfReach = true;
        }
        catch (OperationCanceledException)
        {
            Log.Info(LogID.SOCIAL, "The login was cut short");
        }
        finally
        {
            m_isLoggingIn = false;
        }
    }

    private void OnReadyStateChanged(DunvelManager client, bool isReady)
    {
        m_isOutOfReach |= !isReady;
        m_nextAttempt = 0;
    }

    private void OnSynchronised(bool isSuccess, long time) => m_isOutOfReach |= !isSuccess;

    private void OnRefused() => m_isRefused = true;

    /// <summary>Tells the player that the club rejects the game's secret. Only once, although the game keeps trying to connect.</summary>
    private void TellRefusal()
    {
        if (!m_isRefused || m_hasToldRefusal || App.Instance is not { IsBooting: false })
            return;
        m_hasToldRefusal = true;
        // Left-to-right marks keep the path in order in right-to-left languages, where a hidden folder's dot would break it.
        var separator = $"{UnicodeData.LRM}{Path.DirectorySeparatorChar}{UnicodeData.LRM}";
        var folder = SaveFolder.Path.Replace($"{Path.DirectorySeparatorChar}", separator, StringComparison.Ordinal);
        Tell("ClubRefusedH", LocalizationUtil.GetLocalization("ClubRefusedD", folder));
    }

    /// <summary>Tells the player that the club had forgotten the login, and has a new number for a new account.</summary>
    private void TellNewNumber()
    {
        if (App.Instance is not { IsBooting: false } || !DefaultSave.Instance.GetBool(c_isRenumbered))
            return;
        DefaultSave.Instance.RemoveKey(c_isRenumbered);
        Tell("ClubRenumberedH", LocalizationUtil.GetLocalization("ClubRenumberedD"));
    }

    private void Tell(string title, string text) =>
        new AlertView(Object).Show(LocalizationUtil.GetLocalization(title), text, LocalizationUtil.GetLocalization("NotifyButton"));

    private void OnPaused(bool isPaused) => m_nextAttempt = 0;

    private void OnLoginChanged(User? user)
    {
        m_loggedUser = user;
        FaultReportManager.SetupDunvelId(user?.DunvelID ?? 0);
    }

    private void OnSessionLost() => m_mustLogInAnew = true;

    /// <summary>The save may be another player's, so the game must log in again.</summary>
    private void OnCloudSaveLoaded()
    {
        m_mustLogInAnew = true;
        m_nextAttempt = 0;
    }
}
