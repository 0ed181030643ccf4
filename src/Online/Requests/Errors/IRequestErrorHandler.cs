namespace CrumbClub.Online;

/// <summary>Decides whether an answer goes to its caller, is requested again or is dropped.</summary>
public interface IRequestErrorHandler<T>
    where T : struct, Enum
{
    Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<T> response);
}
