using System.Text;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Reads the outcome of one attempt.</summary>
public abstract class AResponse<T>(IRequestErrorHandler<T>? errorHandler) : IResponse<T>
    where T : struct, Enum
{
    public virtual bool IsSuccessful => IsComplete && (Status is null || Status.ErrorType == ResponseErrorType.NoError);

    public virtual ResponseStatus<T>? Status { get; private set; }

    public virtual bool IsComplete { get; protected set; }

    public abstract object? ResponseData { get; }

    public abstract string MimeType { get; }

    protected IRequestErrorHandler<T>? ErrorHandler { get; } = errorHandler;

    protected PlatformWebRequest? WebRequest { get; private set; }

    public virtual void HandleResponse(PlatformWebRequest? webRequest, bool isTimedOut, double runTime)
    {
        WebRequest = webRequest;
        IsComplete = false;
        Status = Process(isTimedOut);
        if (webRequest is not null)
            WriteLog(webRequest, runTime);
    }

    public virtual void Abort()
    {
        WebRequest = null;
        IsComplete = false;
        Status = null;
    }

    public abstract void Complete();

    /// <summary>Reads the content. Returns the error that it contains, or null.</summary>
    protected abstract ResponseStatus<T>? ParseResponse();

    /// <summary>The content for the log, without tokens and session ids.</summary>
    protected virtual string DescribeData() => Encoding.UTF8.GetString(WebRequest!.DownloadedBytes!).Trim();

    private static ResponseStatus<T> Outcome(string? description, ResponseErrorType type) => new(description, type, 0);

    private ResponseStatus<T> Process(bool isTimedOut)
    {
        if (WebRequest is null or { IsDone: false, IsNetworkError: false })
            return Outcome("", ResponseErrorType.NoError);
        var status = isTimedOut ? Outcome("SERVER_TIME_OUT", ResponseErrorType.Timeout)
            : WebRequest.IsNetworkError ? Outcome(WebRequest.Error, ResponseErrorType.NetworkError)
            : ParseResponse() ?? Outcome("", ResponseErrorType.NoError);
        status.HttpStatusCode = WebRequest.ResponseCode;
        return status;
    }

    private void WriteLog(PlatformWebRequest webRequest, double runTime)
    {
        if (Log.CanLog(LogLevel.Info, LogID.SERVER_API))
        {
            var line = StringUtils.Format(
                "[Request] {0} {1} Status: {2} - Time: {3}",
                webRequest.Method, webRequest.URL, Status!.HttpStatusCode, (float)runTime);
            if (!webRequest.IsNetworkError && ResponseData is not null)
                line += "\n[Response] " + DescribeData();
            Log.Info(LogID.SERVER_API, line);
        }
        if (webRequest is { IsDone: true, IsNetworkError: true })
            Log.Error(LogID.SERVER_API, "[Error] {0}", webRequest.Error);
    }
}
