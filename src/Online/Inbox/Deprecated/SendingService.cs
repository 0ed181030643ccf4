namespace CrumbClub.Online.Deprecated;

/// <summary>Base of the older inboxes: sends messages and marks them as read.</summary>
public abstract class SendingService : PlayerService, IMessageMarkReadService
{
    public abstract Task<bool> MarkMessageRead(Message message);

    /// <summary>True once the service has taken it, not when only a gateway answered.</summary>
    protected async Task<bool> Send(string path, params (string Key, object? Value)[] arguments) =>
        await Deliver(path, arguments) == Error.None;

    /// <summary>The same, but returns the error.</summary>
    protected async Task<Error> Deliver(string path, params (string Key, object? Value)[] arguments)
    {
        var response = await PostAsync(path, DunvelRequestOptions.RequireAuth, arguments);
        if (response.WasAccepted())
            return Error.None;
        return response is { Status: { ErrorType: ResponseErrorType.ResponseError, ResponseErrorCode: not Error.None and var code } }
            ? code
            : Error.ServiceUnavailable;
    }

    /// <summary>The arguments of a message to a player. A push notification is only added if it has a title and a text.</summary>
    protected static (string Key, object? Value)[] Letter(
        long destinationUserId,
        Dictionary<string, object?> content,
        int messageType,
        (string Key, object? Value) expiry,
        string? pushTitle,
        string? pushMessage,
        string? pushDeeplink)
    {
        (string, object?)[] letter = [("content", content), ("type", messageType), ("user_id", destinationUserId), expiry];
        if (string.IsNullOrEmpty(pushTitle) || string.IsNullOrEmpty(pushMessage))
            return letter;
        var notice = new Dictionary<string, object?> { ["title"] = pushTitle, ["message"] = pushMessage };
        if (!string.IsNullOrEmpty(pushDeeplink))
            notice["deeplink"] = pushDeeplink;
        return [.. letter, ("push_notification", notice)];
    }
}
