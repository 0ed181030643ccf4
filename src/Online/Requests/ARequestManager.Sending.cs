using CrumbClub.Core;

namespace CrumbClub.Online;

public abstract partial class ARequestManager<T>
{
    /// <summary>
    /// Sends the request. Null when it is <see cref="Request.Options.OneAtATime"/> and another to the same path is running;
    /// an <see cref="OperationCanceledException"/> when it needs a session and there is none.
    /// </summary>
    public Task<IResponse<T>?> PostAsync(Request request) => SendRequestAsync(HttpMethod.POST, request);

    /// <inheritdoc cref="PostAsync"/>
    public async Task<IResponse<T>?> SendRequestAsync(HttpMethod method, Request request)
    {
        if (request.Flags.HasFlag(Request.Options.OneAtATime) && m_inFlight.Exists(other => other.URL == request.URL))
            return null;
        m_inFlight.Add(request);
        try
        {
            for (var retryCount = 0; ; retryCount++)
            {
                var response = await SendOnceAsync(method, request, retryCount);
                switch (await m_errorHandler.HandleRequestErrorsAsync(request, response))
                {
                    case ErrorResponses.Continue:
                        response.Complete();
                        return response;
                    case ErrorResponses.Fatal:
                        response.Abort();
                        return response;
                    case ErrorResponses.Retry:
                        break;
                    default:
                        return null;
                }
            }
        }
        finally
        {
            m_inFlight.Remove(request);
        }
    }

    private async Task<IResponse<T>> SendOnceAsync(HttpMethod method, Request request, int retryCount)
    {
        var timeout = (int)MathF.Ceiling(
            RequestTimeout + (RequestTimeout * 0.5f * Math.Min(retryCount, MAX_TIMEOUT_INCREASES)));
        Log.Info(LogID.SERVER_API, "Attempt #{0} for {1} (Timeout: {2}s)", retryCount + 1, request.URL, timeout);
        var webRequest = CreatePlatformRequest(method, request, timeout);
        var isTimedOut = await request.BeginAsync(webRequest);
        return m_responses.HandleResponse(webRequest, isTimedOut, request.RunTime, m_errorHandler);
    }
}
