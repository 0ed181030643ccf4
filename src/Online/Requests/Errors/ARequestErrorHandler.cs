/*
 * Decides what becomes of an answer by testing cases in a fixed order. A network failure comes
 * first, then an answer without a status, then a consumer registered for the error code. What is
 * left goes to ShowUnhandledErrorAsync unless its HTTP status is 200. Subclasses fill the table of
 * consumers through RegisterErrorHandlers.
 */
namespace CrumbClub.Online;

/// <summary>Passes an error to the consumer registered for its code; all other answers go to their callers.</summary>
public abstract class ARequestErrorHandler<T> : IRequestErrorHandler<T>
    where T : struct, Enum
{
    private const long c_ok = 200;

    private readonly Dictionary<T, IErrorConsumer<T>> m_consumers = [];

    /// <summary>
    /// Runs the subclass's override before the subclass's constructor body, so the override can't
    /// use anything set there.
    /// </summary>
    protected ARequestErrorHandler() => RegisterErrorHandlers();

    public virtual Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<T> response)
    {
        if (request.PlatformWebRequest is { IsNetworkError: true })
            return ShowNetworkErrorAsync(request, response);
        if (response.Status is not { } status)
            return Task.FromResult(ErrorResponses.Continue);
        if (m_consumers.TryGetValue(status.ResponseErrorCode, out var consumer))
            return consumer.ConsumeAsync(status.ResponseErrorCode);
        return status.HttpStatusCode == c_ok
            ? Task.FromResult(ErrorResponses.Continue)
            : ShowUnhandledErrorAsync(request, response);
    }

    protected abstract void RegisterErrorHandlers();

    protected virtual void RegisterErrorHandlers<TRegistry>()
        where TRegistry : IErrorRegistry<T>, new() => new TRegistry().RegisterError(m_consumers);

    protected abstract Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<T> response);

    protected virtual Task<ErrorResponses> ShowUnhandledErrorAsync(Request request, IResponse<T> response) =>
        Task.FromResult(ErrorResponses.Continue);
}
