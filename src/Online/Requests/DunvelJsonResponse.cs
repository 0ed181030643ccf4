namespace CrumbClub.Online;

/// <summary>The service's answer. An error object only counts if it has a numeric code and a message.</summary>
public sealed class DunvelJsonResponse(IRequestErrorHandler<Error>? errorHandler) : JsonResponse<Error>(errorHandler)
{
    protected override ResponseStatus<Error>? ReadError(Dictionary<string, object?> error) =>
        Helpers.TryGetNumericValue(error, "code", 0d, out var code)
        && Helpers.TryGetTypedValue<string>(error, "message", out var message)
            ? new ResponseStatus<Error>(message, ResponseErrorType.ResponseError, CodeOf(code))
            : null;

    private static Error CodeOf(double code) =>
        code is >= int.MinValue and <= int.MaxValue ? (Error)Convert.ToInt32(code) : Error.Unknown;
}
