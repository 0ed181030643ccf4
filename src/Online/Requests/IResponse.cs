namespace CrumbClub.Online;

/// <summary>The answer to one request, whether it came or not.</summary>
public interface IResponse<T>
    where T : struct, Enum
{
    /// <summary>An answer came without an error in it; its HTTP status plays no part.</summary>
    bool IsSuccessful { get; }

    /// <summary>What the answer holds: for JSON the top object.</summary>
    object? ResponseData { get; }

    ResponseStatus<T>? Status { get; }

    string MimeType { get; }

    void HandleResponse(PlatformWebRequest? webRequest, bool isTimedOut, double runTime);

    void Abort();

    void Complete();
}
