namespace CrumbClub.Online;

/// <summary>Judges every answer before its caller sees it.</summary>
public interface IRequestErrorHandler<T>
    where T : struct, Enum
{
    Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<T> response);
}
