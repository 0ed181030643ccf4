/*
 * Turns a finished web request into a response. HandleResponse looks up a factory by the
 * Content-Type header, creates a new response with it or with the fallback, lets that response
 * read the request and returns it.
 */
namespace CrumbClub.Online;

/// <summary>Chooses who reads an answer by its content type.</summary>
public class ResponseHandlerRegistry<T>
    where T : struct, Enum
{
    private readonly Dictionary<string, Func<IRequestErrorHandler<T>?, IResponse<T>>> m_handlers = [];

    /// <summary>
    /// Calls an override during construction; m_handlers already exists then, as field initialisers
    /// run first.
    /// </summary>
    public ResponseHandlerRegistry() => RegisterDefaultResponseHandlers();

    /// <summary>
    /// Add throws if the type already has a factory.
    /// </summary>
    public void RegisterResponseHandler(string mimeType, Func<IRequestErrorHandler<T>?, IResponse<T>> create) =>
        m_handlers.Add(mimeType, create);

    public virtual void RegisterDefaultResponseHandlers() =>
        RegisterResponseHandler("application/json", static handler => new JsonResponse<T>(handler));

    public IResponse<T> HandleResponse(
        PlatformWebRequest webRequest, bool isTimedOut, double runTime, IRequestErrorHandler<T>? errorHandler)
    {
        // The whole header value is compared, so a missing header or one with a charset appended
        // gets the fallback.
        var response = m_handlers.TryGetValue(webRequest.GetResponseHeader("Content-Type") ?? "", out var create)
            ? create(errorHandler)
            : CreateFallbackHandler(errorHandler);
        response.HandleResponse(webRequest, isTimedOut, runTime);
        return response;
    }

    protected virtual IResponse<T> CreateFallbackHandler(IRequestErrorHandler<T>? errorHandler) =>
        new DefaultResponse<T>(errorHandler);
}
