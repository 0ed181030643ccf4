namespace CrumbClub.Online;

/// <summary>What services ask of an answer, which may not have come at all.</summary>
internal static class ResponseExtensions
{
    public const string JSON_TYPE = "application/json";

    /// <summary>The object that a successful answer holds, or null.</summary>
    public static Dictionary<string, object?>? Json(this IResponse<Error>? response) =>
        response is { IsSuccessful: true, MimeType: JSON_TYPE }
            ? response.ResponseData as Dictionary<string, object?>
            : null;

    /// <summary>
    /// Whether the service has taken what was sent. A gateway's error page carries no error object, so the HTTP status
    /// must agree, and a hotel that wants its guests to log in first sends its page without any error.
    /// </summary>
    public static bool WasAccepted(this IResponse<Error>? response) =>
        response is { IsSuccessful: true, Status.HttpStatusCode: >= 200 and < 300 } and not JsonResponse<Error> { IsUnreadable: true };
}
