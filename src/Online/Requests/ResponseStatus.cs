/*
 * Carries the outcome of a request: an error code of type T, the kind of error and a description,
 * all fixed at construction, while the HTTP status can be set later.
 */
using System.Runtime.CompilerServices;

namespace CrumbClub.Online;

/// <summary>Whether and why a request failed.</summary>
public sealed class ResponseStatus<T>(string? description, ResponseErrorType errorType, T responseErrorCode)
    where T : struct, Enum
{
    /// <summary>
    /// Reinterprets the number's 32 bits as T, so T's underlying type must be four bytes wide, or
    /// BitCast throws. A number without a named member is kept as it is.
    /// </summary>
    public ResponseStatus(string? description, ResponseErrorType errorType, int responseErrorCode)
        : this(description, errorType, Unsafe.BitCast<int, T>(responseErrorCode))
    {
    }

    public long HttpStatusCode { get; internal set; }

    public T ResponseErrorCode { get; } = responseErrorCode;

    public ResponseErrorType ErrorType { get; } = errorType;

    public string? Description { get; } = description;

    public override string ToString() =>
        $"[RequestStatus: HttpStatusCode={HttpStatusCode}, ErrorType={ErrorType}, "
        + $"ResponseErrorCode={ResponseErrorCode}, Description={Description}";
}
