using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A letter to the player, to the player's alliance or to everyone.</summary>
public sealed partial class Message(IMessageMarkReadService? markReadService)
{
    /// <summary>In characters; real ones have up to 80. Games record them, so longer ones could fill a save.</summary>
    public const int LongestGUID = 128;

    public enum MessageRecipientType
    {
        App,
        User,
        Alliance,
    }

    public string GUID { get; set; } = "";

    /// <summary>Its number among the messages to this recipient; -1 when it has none.</summary>
    public int TypedMessageID { get; set; } = -1;

    public int UserMessageID => TypedMessageID;

    /// <summary>One of <see cref="MessageTypes"/>, or a newer one.</summary>
    public int Type { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public long ExpiryTime { get; set; }

    public PayloadDescription? PayloadDescription { get; set; }

    /// <summary>The game's own data, which the service only passes on.</summary>
    public Dictionary<string, object?>? Data { get; set; }

    public bool IsRead { get; set; }

    public MessageRecipientType RecipientType { get; set; }

    /// <summary>The event it speaks of; 0 for none.</summary>
    public int EventID { get; set; }

    public long RecipientID { get; set; }

    public DateTime ExpireAt { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public long StartingTime { get; set; }

    public DateTime StartAt { get; set; }

    /// <summary>Its texts by their names.</summary>
    public List<Dictionary<string, string?>> Localisation { get; set; } = [];

    public bool IsUserMessage => RecipientType == MessageRecipientType.User;

    public bool LinkedToEvent => EventID > 0;

    public static DateTime TimestampToDatetime(long seconds) => Helpers.EpochTimeToUTCTime(seconds);

    /// <summary>Marks the message as read, here and with the service; true when the service has accepted that.</summary>
    public Task<bool> MarkMessageRead()
    {
        IsRead = true;
        return markReadService is null
            ? throw new InvalidOperationException("Nobody tells the service what was read.")
            : markReadService.MarkMessageRead(this);
    }

    public override string ToString() => StringUtils.Format(
        "[Message: GUID={0}, TypedMessageID={1}, RecipientType={2}, Type={3}, ExpiryTime={4}, ExpireAt={5}, "
        + "StartingTime={6}, StartAt={7}, PayloadDescription={8}, IsRead={9}, RecipientID={10}, Localisation={11}]",
        GUID, TypedMessageID, RecipientType, Type, ExpiryTime, ExpireAt, StartingTime, StartAt, PayloadDescription,
        IsRead, RecipientID, JSON.Serialise(Localisation));
}
