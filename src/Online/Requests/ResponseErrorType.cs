namespace CrumbClub.Online;

public enum ResponseErrorType
{
    NoError,

    /// <summary>The service answered, and refused.</summary>
    ResponseError,
    NetworkError,
    Timeout,
}
