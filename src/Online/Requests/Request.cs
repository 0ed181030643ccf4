namespace CrumbClub.Online;

/// <summary>One call to the service: where to, with what, and how long it took.</summary>
public sealed class Request(string url, Request.Options options)
{
    private static int s_lastSequenceId;

    [Flags]
    public enum Options
    {
        None = 0,

        /// <summary>Carries the current session, and is refused without one.</summary>
        RequireAuth = 1,

        /// <summary>Refused while another request to the same path is on its way.</summary>
        OneAtATime = 2,
        AutoRetry = 4,
        ImplementationDefined1 = 8,
        ImplementationDefined2 = 16,
    }

    /// <summary>The arguments, in the order in which they were first set.</summary>
    public Dictionary<string, object?> RequestData { get; } = [];

    /// <summary>The path, which is appended unchanged to the server's address.</summary>
    public string URL { get; } = url;

    public double StartTime { get; private set; } = float.MinValue;

    public double EndTime { get; private set; } = float.MinValue;

    public Options Flags { get; set; } = options;

    public int SequenceId { get; } = Interlocked.Increment(ref s_lastSequenceId);

    /// <summary>The latest attempt.</summary>
    public PlatformWebRequest? PlatformWebRequest { get; private set; }

    /// <summary>Seconds that the latest attempt took, or has taken so far.</summary>
    public double RunTime =>
        StartTime < EndTime ? EndTime - StartTime
        : StartTime > 0 ? RealTime.SinceStartUp - StartTime
        : 0;

    public void SetArgument(string key, object? value) => RequestData[key] = value;

    /// <summary>Sends one attempt; true when no answer came.</summary>
    public async Task<bool> BeginAsync(PlatformWebRequest webRequest)
    {
        StartTime = RealTime.SinceStartUp;
        PlatformWebRequest = webRequest;
        await webRequest.SendAsync();
        EndTime = RealTime.SinceStartUp;
        return webRequest.ResponseCode == 0
            || ((webRequest.IsNetworkError || webRequest.IsHttpError) && webRequest.Error == PlatformWebRequest.TimeOutError);
    }
}
