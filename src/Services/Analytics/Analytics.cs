using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>
/// Sends analytics events to the registered providers. It only exists while analytics are switched on; without it events
/// are discarded.
/// </summary>
public sealed class Analytics : Singleton<Analytics>
{
    private readonly Dictionary<string, CTAHistory> m_ctaHistory = [];
    private readonly List<ICommonSegmentationProvider?> m_commonSegmentationProviders = [];

    /// <summary>Raised whenever a session starts, pauses, resumes or ends.</summary>
    public event Action<AnalyticsSession.State>? SessionStateChanged;

    public List<AnalyticsProvider> Providers { get; } = [];

    public IAnalyticsStorage Storage { get; private set; } = null!;

    public AnalyticsSession Session { get; private set; } = null!;

    public PurchaseAnalytics PurchaseAnalytics { get; private set; } = null!;

    public static AnalyticEvent Event(string name, bool addCommonSegmentationParams) => new(name, addCommonSegmentationParams);

    public static void Send(AnalyticEvent analyticEvent)
    {
        if (Exists)
            Instance.Deliver(analyticEvent);
    }

    public static void RegisterSegmentationProvider(ICommonSegmentationProvider provider)
    {
        if (Exists)
            Instance.m_commonSegmentationProviders.Add(provider);
    }

    public static void RemoveSegmentationProvider(ICommonSegmentationProvider? provider)
    {
        if (Exists && provider is not null)
            Instance.m_commonSegmentationProviders.Remove(provider);
    }

    public void ResumeSession()
    {
        Session.Resume();
        foreach (var provider in Providers)
            provider.ResumeSession();
    }

    public void PauseSession()
    {
        Session.Pause();
        foreach (var provider in Providers)
            provider.PauseSession();
    }

    public void SetUserID(string id)
    {
        foreach (var provider in Providers)
            provider.SetUserID(id);
    }

    /// <summary>Starts or resumes the session once the game has loaded. A new player's cohort is today, or the given day.</summary>
    public void BootFlowComplete(DateTime? overrideCohortDate = null) => Session.Boot(overrideCohortDate);

    /// <summary>How often the offer of that name was shown and accepted.</summary>
    public CTAHistory HistoryOf(string offer)
    {
        if (!m_ctaHistory.TryGetValue(offer, out var history))
            m_ctaHistory.Add(offer, history = new CTAHistory(offer, Storage));
        return history;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Storage = Get<IAnalyticsStorage>() ?? Object.Add<PlayerPrefsAnalyticsStorage>();
        Session = new AnalyticsSession(Storage);
        PurchaseAnalytics = new PurchaseAnalytics(Storage);
        m_commonSegmentationProviders.AddRange([Session, PurchaseAnalytics, new SystemSegmentationProvider()]);
        Session.OnSessionStateChange += OnSessionStateChange;
        // Losing the focus doesn't end the session, since the game goes on in the background.
        Application.ApplicationPaused += OnPaused;
        Application.ApplicationQuit += PauseSession;
        Stage.TimeAway += Session.Skip;
    }

    protected override void OnDestroy()
    {
        Session.OnSessionStateChange -= OnSessionStateChange;
        Application.ApplicationPaused -= OnPaused;
        Application.ApplicationQuit -= PauseSession;
        Stage.TimeAway -= Session.Skip;
        base.OnDestroy();
    }

    private void OnSessionStateChange(AnalyticsSession.State state) => SessionStateChanged?.Invoke(state);

    private void OnPaused(bool isPaused)
    {
        if (isPaused)
            PauseSession();
        else
            ResumeSession();
    }

    private void Deliver(AnalyticEvent analyticEvent)
    {
        if (analyticEvent.IncludeCommonSegmentation)
        {
            foreach (var segmentation in m_commonSegmentationProviders)
            {
                Try("[Analytics] Could not attach segmentation provider parameters to AnalyticEvent ",
                    () => segmentation?.AttachCommonSegmentationParams(analyticEvent));
            }
        }

        foreach (var provider in Providers)
            Try("[Analytics] Could not send AnalyticEvent with provider ", () => provider?.Send(analyticEvent));
    }

    /// <summary>Runs a step and logs its exceptions: analytics must never disturb the game.</summary>
    private static void Try(string complaint, Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Error(LogID.ANALYTICS, "{0}{1}", complaint, failure);
        }
    }
}
