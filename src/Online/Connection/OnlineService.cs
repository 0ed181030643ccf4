namespace CrumbClub.Online;

/// <summary>Base of the client's services, each for one group of endpoints in one version.</summary>
public abstract class OnlineService
{
    private ARequestManager<Error>? m_requestManager;

    /// <summary>The name in its paths; without one its paths are absolute.</summary>
    public virtual string? ServiceURLName => null;

    public virtual string? ServiceVersionString => null;

    public virtual void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager) =>
        m_requestManager = requestManager;

    public string GetServiceURL(string subPart) =>
        ServiceURLName is null ? subPart
        : ServiceVersionString is null ? $"/{ServiceURLName}/{subPart}"
        : $"/{ServiceURLName}/{ServiceVersionString}/{subPart}";

    /// <summary>Sends the arguments, in this order, to one of the service's paths.</summary>
    protected Task<IResponse<Error>?> PostAsync(
        string subPart, Request.Options options, params ReadOnlySpan<(string Key, object? Value)> arguments)
    {
        var request = new Request(GetServiceURL(subPart), options);
        foreach (var (key, value) in arguments)
            request.SetArgument(key, value);
        return PostAsync(request);
    }

    protected Task<IResponse<Error>?> PostAsync(Request request) => m_requestManager is null
        ? throw new InvalidOperationException($"{GetType().Name} was not started.")
        : m_requestManager.PostAsync(request);
}
