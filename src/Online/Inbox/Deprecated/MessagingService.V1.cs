/*
 * Fetches all messages in one list and sends or marks them through SendingService. RefreshMessages
 * replaces the contents of m_messages, the list that Messages exposes, so a caller holding it sees
 * the new messages after a refresh.
 */
namespace CrumbClub.Online.Deprecated.V1;

/// <summary>The first inbox: one flat list.</summary>
public class MessagingService : SendingService
{
    private readonly List<Message> m_messages = [];

    public IReadOnlyList<Message> Messages => m_messages;

    public async Task<bool> RefreshMessages()
    {
        // The old list is cleared only once an answer is there, so a failed refresh leaves it
        // intact.
        if ((await PostAsync("/inbox/get", DunvelRequestOptions.RequireAuth)).Json() is not { } answer)
            return false;
        m_messages.Clear();
        foreach (var entry in answer.Objects("messages"))
        {
            // An unreadable message is skipped, and the refresh still counts as successful.
            if (Message.CreateFromDataTree(this, entry) is { } message)
                m_messages.Add(message);
        }
        return true;
    }

    /// <summary>Only messages to the player can be marked; for others nothing is sent.</summary>
    public override Task<bool> MarkMessageRead(Message message) =>
        message.IsUserMessage ? Send("/inbox/set_message_read", ("id", message.TypedMessageID)) : Task.FromResult(false);

    /// <summary>
    /// Expiry is given in days here, under "expiry_days"; version 1.1 takes minutes.
    /// </summary>
    public Task<bool> SendUserMessageWithPush(
        long destinationUserId,
        Dictionary<string, object?> content,
        int messageType,
        int expiryDays,
        string? pushTitle,
        string? pushMessage,
        string? pushDeeplink) => Send("/inbox/user_send_user_message", Letter(
            destinationUserId, content, messageType, ("expiry_days", expiryDays), pushTitle, pushMessage, pushDeeplink));
}
