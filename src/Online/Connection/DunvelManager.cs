using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>
/// The game's connection to the club's service. After <see cref="Connect"/> it repeats the handshake until it succeeds, and
/// again whenever the network was lost.
/// </summary>
[ExecutionOrder(ExecutionOrder.Singleton + 1)] // ForceUpgradeHandler on the same object wakes first.
public sealed partial class DunvelManager : SceneSingleton<DunvelManager>, IOnlineServiceManager
{
    private const string c_unset = "APP MUST SET";
    private const string c_placeholderAddress = "https://localhost/";

    private readonly List<OnlineService> m_services = [];
    private NetworkState.Status m_networkReachability = NetworkState.Status.Offline;
    private double m_nextReConnectTime = float.MinValue;
    private string m_languageAcceptHeader = "";
    private DunvelRequestManager? m_requestManager;
    private DunvelSupportInfoProvider? m_supportInfo;

    /// <summary>Raised when <see cref="IsReady"/> changes: after a successful handshake, and when the network is lost.</summary>
    public event Action<DunvelManager, bool>? ReadyStateChanged;

    public event Action<DunvelManager>? Initialised;

    /// <summary>Raised when the service rejects the signature, which means that its secret is another one.</summary>
    public event Action? Refused;

    /// <summary>Whether the service has answered and the network has been there since.</summary>
    public bool IsReady
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            ReadyStateChanged?.Invoke(this, value);
        }
    }

    /// <summary>Seconds from the start of one handshake to the next.</summary>
    public float ReconnectRetryWait { get; set; } = 10;

    /// <summary>Seconds that a request may take; a change holds from the next frame on.</summary>
    public float RequestTimeout { get; set; } = 15;

    public bool ConnectAutomatically { get; set; }

    /// <summary>The services to start; the library's own list when none is set.</summary>
    public ServiceVersionConfig? ServicesUsed { get; set; }

    /// <summary>Whom to talk to; the registered configuration when none is set.</summary>
    public ConnectionConfig? ConnectionConfig { get; set; }

    public IRequestErrorHandler<Error>? ErrorHandler { get; private set; }

    public string? GetServerURL() => ConnectionConfig?.ServerURL;

    public void SetLanguageAcceptHeader(SystemLanguage language) =>
        SetLanguageAcceptHeader(SystemLanguageHeaderMappings.GetHeaderStringFromSystemLanguage(language));

    public void SetLanguageAcceptHeader(string text)
    {
        m_languageAcceptHeader = text;
        m_requestManager?.LanguageAcceptHeader = text;
    }

    public T? GetService<T>()
        where T : class
    {
        // Some callers ask in every frame, so this must not allocate.
        foreach (var service in m_services)
        {
            if (service is T match)
                return match;
        }
        return null;
    }

    public void AddService<T>(T service)
        where T : OnlineService
    {
        m_services.Add(service);
        if (m_services.Count > 1 && m_requestManager is not null)
            service.Start(m_requestManager, this);
    }

    protected override void OnEnable()
    {
        // Only once: a second set of services would handle every event twice.
        if (m_requestManager is null)
            Initialise();
    }

    protected override void OnUpdate()
    {
        var reachability = NetworkState.CurrentState;
        if (m_networkReachability != NetworkState.Status.Offline && reachability == NetworkState.Status.Offline)
            IsReady = false;
        m_networkReachability = reachability;
        if (ConnectAutomatically && reachability != NetworkState.Status.Offline && !IsReady
            && RealTime.SinceStartUp > m_nextReConnectTime)
            Connect().Forget();
        m_requestManager?.RequestTimeout = RequestTimeout;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(CoreObjectManager.ServiceManager, this))
            CoreObjectManager.ServiceManager = null;
        if (m_supportInfo is not null)
            Links.UnregisterSupportInfoProvider(m_supportInfo);
        base.OnDestroy();
    }

    private void Initialise()
    {
        if (Get<ForceUpgradeHandler>() is null)
            AddPlaceholderHandler();
        CoreObjectManager.ServiceManager = this;
        ConnectionConfig ??= ConfigManager.Instance.GetConfig<ConnectionConfig>();
        if (ConnectionConfig is null)
        {
            Log.Error(LogID.DUNVEL, "There is no ConnectionConfig, so the game stays offline.");
            return;
        }

        ErrorHandler = new DunvelRequestErrorHandler();
        m_requestManager = new DunvelRequestManager(
            ConnectionConfig.ServerURL, ConnectionConfig.AppKey, ConnectionConfig.AppSecretBytes.Bytes, ErrorHandler,
            ConnectionConfig.Transport ?? new BackgroundTransport())
        {
            RequestTimeout = RequestTimeout,
            LanguageAcceptHeader = m_languageAcceptHeader,
        };

        ServicesUsed ??= ServiceVersionConfig.DefaultConfig;
        foreach (var (name, version) in ServicesUsed.SelectedServices)
        {
            if (ServiceFactory.Instance.ConstructService(name, version) is { } service)
                m_services.Add(service);
        }
        Initialised?.Invoke(this);
        foreach (var service in m_services.ToArray())
            service.Start(m_requestManager, this);
        m_supportInfo = new DunvelSupportInfoProvider(GetService<UserService>());
        Links.RegisterSupportInfoProvider(m_supportInfo);
    }

    private void AddPlaceholderHandler()
    {
        var handler = Object.Add<ForceUpgradeHandler>();
        handler.Title = handler.Body = handler.Button = c_unset;
        handler.URL = c_placeholderAddress;
    }
}
