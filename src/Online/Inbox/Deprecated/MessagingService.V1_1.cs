/*
 * Fetches messages in three groups, to everyone, to the player and to an alliance, and keeps a
 * list for each plus one of them all. RefreshMessages gets the answer and ProcessMessageList fills
 * one group and appends it to AllMessages. Sending and marking go through SendingService, which
 * turns the answer into a bool or an Error.
 */
using static CrumbClub.Online.Message;

namespace CrumbClub.Online.Deprecated.V1_1;

/// <summary>Sends messages and marks them as read. Its own lists are for games that don't use a newer inbox.</summary>
public class MessagingService : SendingService
{
    public override string ServiceURLName => "inbox";

    public override string ServiceVersionString => "v1.1";

    public List<Message> AllMessages { get; set; } = [];

    public List<Message> AppMessages { get; set; } = [];

    public List<Message> AllianceMessages { get; set; } = [];

    public List<Message> UserMessages { get; set; } = [];

    public async Task<bool> RefreshMessages()
    {
        if ((await PostAsync("get", DunvelRequestOptions.RequireAuth)).Json() is not { } answer)
            return false;
        // Must come before the three calls, as each only appends. Two app messages and one user
        // message give three entries, in the order app, user, alliance.
        AllMessages.Clear();
        ProcessMessageList(answer, "app", MessageRecipientType.App, AppMessages, 0);
        // The answer doesn't name the recipient, so the logged-in player's id is passed in, or 0
        // if there is none.
        ProcessMessageList(answer, "user", MessageRecipientType.User, UserMessages, m_userService?.CurrentUser?.DunvelID ?? 0);
        // The 0 is only a placeholder: Message takes the recipient of alliance messages from
        // "alliance_id".
        ProcessMessageList(answer, "alliance", MessageRecipientType.Alliance, AllianceMessages, 0);
        return true;
    }

    /// <summary>Messages to everyone stay unread for the service: nothing is sent, and the answer is false.</summary>
    public override Task<bool> MarkMessageRead(Message message) => message.RecipientType == MessageRecipientType.App
        ? Task.FromResult(false)
        : Send(message.IsUserMessage ? "set_read/user" : "set_read/alliance", ("id", message.TypedMessageID));

    /// <summary>Sends without a push notification; returns the error if the service refuses.</summary>
    public Task<Error> DeliverUserMessage(long destinationUserId, Dictionary<string, object?> content, int messageType, int expiryMinutes) =>
        Deliver("send_message/user", Letter(destinationUserId, content, messageType, ("expiry_mins", expiryMinutes), null, null, null));

    /// <summary>
    /// The title and text decide whether a notification goes along; a deeplink alone adds none.
    /// </summary>
    public Task<bool> SendUserMessageWithPush(
        long destinationUserId,
        Dictionary<string, object?> content,
        int messageType,
        int expiryMinutes,
        string? pushTitle,
        string? pushMessage,
        string? pushDeeplink) => Send("send_message/user", Letter(
            destinationUserId, content, messageType, ("expiry_mins", expiryMinutes), pushTitle, pushMessage, pushDeeplink));

    private void ProcessMessageList(
        Dictionary<string, object?> answer, string name, MessageRecipientType type, List<Message> listToPopulate, long recipientId)
    {
        listToPopulate.Clear();
        // A group missing from the answer ends up empty rather than keeping its old messages.
        foreach (var element in answer.List(name) ?? [])
        {
            // An element that isn't an object becomes null in the cast; CreateFromDataTree logs a
            // warning for it and returns null, so only that one is lost.
            if (CreateFromDataTree(this, element as Dictionary<string, object?>, type, recipientId) is { } message)
                listToPopulate.Add(message);
        }
        AllMessages.AddRange(listToPopulate);
    }
}
