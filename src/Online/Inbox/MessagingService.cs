using CrumbClub.Core;
using static CrumbClub.Online.Message;

namespace CrumbClub.Online;

/// <summary>The player's inbox. Sending messages and marking them as read still use version 1.1.</summary>
public sealed class MessagingService : PlayerService
{
    /// <summary>The most messages to one recipient in an answer. Others come once some of these are read.</summary>
    public const int MostAtOnce = 200;

    // Indexed by MessageRecipientType.
    private static readonly string[] s_recipientNames = ["app", "user", "alliance"];

    public override string ServiceURLName => "inbox";

    public override string ServiceVersionString => "v1.2";

    public Deprecated.V1_1.MessagingService? MessageMarkReadService { get; private set; }

    /// <summary>What the last fetch brought: messages to everyone, to the player, to the alliance.</summary>
    public List<Message> AllMessages { get; } = [];

    public List<Message> AppMessages { get; set; } = [];

    public List<Message> UserMessages { get; set; } = [];

    public List<Message> AllianceMessages { get; set; } = [];

    private Deprecated.V1_1.MessagingService Sender => MessageMarkReadService
        ?? throw new InvalidOperationException("The service list lacks the inbox's version 1.1, which sends.");

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        MessageMarkReadService = CoreObjectManager.ServiceManager?.GetService<Deprecated.V1_1.MessagingService>();
    }

    /// <summary>Fetches the whole inbox. Without a whole answer to this player everything stays as it was.</summary>
    public async Task<bool> RefreshMessages(Action<bool>? callbackOnServiceCompleted = null, string? platform = null)
    {
        var request = new Request(GetServiceURL("get"), DunvelRequestOptions.RequireAuth);
        if (platform is not null)
            request.SetArgument("platform", platform);
        var owner = m_userService?.CurrentUser;
        var answer = (await PostAsync(request)).Json();
        // Someone else may have logged in meanwhile, whose letters these are not.
        var isWhole = answer is not null && ReferenceEquals(owner, m_userService?.CurrentUser)
            && Array.TrueForAll(s_recipientNames, name => answer.List(name) is not null);
        if (isWhole)
        {
            AllMessages.Clear();
            SetMessages(AppMessages, MessageRecipientType.App, answer!);
            SetMessages(UserMessages, MessageRecipientType.User, answer!);
            SetMessages(AllianceMessages, MessageRecipientType.Alliance, answer!);
        }
        callbackOnServiceCompleted?.Invoke(isWhole);
        return isWhole;
    }

    public Task<bool> MarkMessageRead(Message message) => Sender.MarkMessageRead(message);

    /// <summary>Sends to another player; true once the service has taken it.</summary>
    public Task<bool> SendUserMessage(
        long destinationUserId, Dictionary<string, object?> content, int messageType, int messageLengthInMinutes) =>
        SendUserMessageWithPush(destinationUserId, content, messageType, messageLengthInMinutes, null, null, null);

    /// <summary>Sends to another player; no error once the service has taken it.</summary>
    public Task<Error> DeliverUserMessage(
        long destinationUserId, Dictionary<string, object?> content, int messageType, int messageLengthInMinutes) =>
        Sender.DeliverUserMessage(destinationUserId, content, messageType, messageLengthInMinutes);

    /// <inheritdoc cref="SendUserMessage"/>
    public Task<bool> SendUserMessageWithPush(
        long destinationUserId,
        Dictionary<string, object?> content,
        int messageType,
        int messageLengthInMinutes,
        string? pushTitle,
        string? pushMessage,
        string? pushDeeplink) => Sender.SendUserMessageWithPush(
            destinationUserId, content, messageType, messageLengthInMinutes, pushTitle, pushMessage, pushDeeplink);

    private void SetMessages(List<Message> messages, MessageRecipientType recipientType, Dictionary<string, object?> rawData)
    {
        var recipientId = recipientType == MessageRecipientType.User ? m_userService?.CurrentUser?.DunvelID ?? 0 : 0;
        messages.Clear();
        foreach (var element in rawData.List(s_recipientNames[(int)recipientType])!.Take(MostAtOnce))
        {
            var tree = element as Dictionary<string, object?>;
            if (CreateFromDataTree(this, tree, recipientType, recipientId) is { } message)
                messages.Add(message);
            else
                Log.Warning(LogID.DUNVEL, "Can't parse message. Data: {0}", JSON.Serialise(element));
        }
        AllMessages.AddRange(messages);
    }
}
