using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A JSON object, perhaps with an error in it.</summary>
public class JsonResponse<T>(IRequestErrorHandler<T>? errorHandler) : AResponse<T>(errorHandler)
    where T : struct, Enum
{
    private Dictionary<string, object?>? m_data;

    public override object? ResponseData => m_data;

    public override string MimeType => "application/json";

    /// <summary>Something came that is no object, so perhaps not from the service.</summary>
    public bool IsUnreadable { get; private set; }

    public override void Complete()
    {
        if (IsComplete)
            return;
        if (m_data is { Count: > 0 } && MessageDispatcher.Exists)
            MessageDispatcher.Instance.OnMessageReceived(m_data);
        IsComplete = true;
    }

    protected override ResponseStatus<T>? ParseResponse()
    {
        m_data = null;
        if (WebRequest?.DownloadedBytes is not { Length: > 0 } bytes)
            return null;
        if (JsonObjectEnd.IsCutShort(bytes))
            return new ResponseStatus<T>("The answer was cut short.", ResponseErrorType.NetworkError, 0);
        m_data = Read(bytes);
        IsUnreadable = m_data is null;
        return m_data is not null && m_data.TryGetValue("error", out var error) && error is Dictionary<string, object?> entries
            ? ReadError(entries)
            : null;
    }

    protected override string DescribeData() => Credentials.ToMaskedText(m_data);

    /// <summary>What the answer's "error" object says; null when it says too little to be one.</summary>
    protected virtual ResponseStatus<T>? ReadError(Dictionary<string, object?> error) => new(
        error.GetValueOrDefault("message") as string,
        ResponseErrorType.ResponseError,
        error.GetValueOrDefault("error") is long and >= int.MinValue and <= int.MaxValue and var code ? (int)code : 0);

    private static Dictionary<string, object?>? Read(byte[] bytes)
    {
        try
        {
            var tree = JSON.Deserialise(bytes) as Dictionary<string, object?>;
            // Rejects what can't be serialised again, because logs and saves would fail on it.
            JSON.SerialiseToUtf8(tree);
            return tree;
        }
        catch (Exception nonsense) when (nonsense is FormatException or ArgumentException)
        {
            return null;
        }
    }
}
