namespace CrumbClub.Online;

/// <summary>Reads the response to a request; null means that there was none.</summary>
internal static class ResponseExtensions
{
    public const string JSON_TYPE = "application/json";

    /// <summary>The object that a successful answer holds, or null.</summary>
    public static Dictionary<string, object?>? Json(this IResponse<Error>? response) =>
        response is { IsSuccessful: true, MimeType: JSON_TYPE }
            ? response.ResponseData as Dictionary<string, object?>
            : null;

    /// <summary>
    /// Whether the service has accepted the request. A gateway's error page has no error object, so the HTTP status must
    /// agree; a captive portal's login page has status 200, so the content must be a JSON object.
    /// </summary>
    public static bool WasAccepted(this IResponse<Error>? response) =>
        response is { IsSuccessful: true, Status.HttpStatusCode: >= 200 and < 300 } and not JsonResponse<Error> { IsUnreadable: true };
}
