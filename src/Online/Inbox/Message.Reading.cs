/*
 * Builds messages from the service's data, for the first inbox format and for the later one. Both
 * share ReadCommon for the fields they have in common. The later format signals bad data by
 * exceptions, which CreateFromDataTree catches and turns into a warning and null, so a half-read
 * message never reaches the caller. The first format returns null directly.
 */
using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.Online;

public sealed partial class Message
{
    /// <summary>Null, with a warning, when it can't be read.</summary>
    public static Message? CreateFromDataTree(
        IMessageMarkReadService? markReadService,
        Dictionary<string, object?>? dataTree,
        MessageRecipientType recipientType,
        long recipientId)
    {
        try
        {
            var message = new Message(markReadService);
            // A null tree is replaced by an empty one, which lacks a guid and makes Initialise
            // throw. The lines below can therefore rely on dataTree not being null.
            message.Initialise(dataTree ?? [], recipientType, recipientId);
            message.SetLocalisation(dataTree!);
            message.ExpireAt = TimestampToDatetime(message.ExpiryTime);
            if (dataTree!.TryGetValue("starts", out var starts))
            {
                // Convert also takes a number given as text. Text that is no number, or a value of
                // an unsuitable type, throws one of the exceptions caught below, and the message
                // is dropped.
                message.StartingTime = Convert.ToInt64(starts, CultureInfo.InvariantCulture);
                message.StartAt = TimestampToDatetime(message.StartingTime);
            }
            return message;
        }
        catch (Exception exception) when (exception is FormatException or InvalidCastException or OverflowException)
        {
            Log.Warning(LogID.DUNVEL, "{0}", exception.Message);
            return null;
        }
    }

    /// <summary>The same, with the inbox's service for marking messages as read.</summary>
    public static Message? CreateFromDataTree(
        MessagingService messagingService,
        Dictionary<string, object?>? dataTree,
        MessageRecipientType recipientType,
        long recipientId) =>
        CreateFromDataTree(messagingService.MessageMarkReadService, dataTree, recipientType, recipientId);

    /// <summary>Reads the format of the first inbox version.</summary>
    public static Message? CreateFromDataTree(IMessageMarkReadService markReadService, Dictionary<string, object?> dataTree)
    {
        var message = new Message(markReadService);
        if (!message.ReadCommon(dataTree, "msg_id"))
            return null;
        Helpers.TryGetTypedValue<bool>(dataTree, "read", out var isRead);
        message.IsRead = isRead;
        // This format doesn't state the recipient, so it is derived from the id: 17 means a
        // message to the player, while a missing id is read as -1 and means one to everyone.
        message.RecipientType = message.TypedMessageID > 0 ? MessageRecipientType.User : MessageRecipientType.App;
        return message;
    }

    private void Initialise(Dictionary<string, object?> dataTree, MessageRecipientType recipientType, long recipientId)
    {
        if (!ReadCommon(dataTree, "id"))
            throw new FormatException("GUID or type not given.");
        RecipientType = recipientType;
        RecipientID = recipientId;
        // For an alliance the id in the data replaces the one passed in, and becomes 0 when it is
        // missing.
        if (recipientType == MessageRecipientType.Alliance)
        {
            Helpers.TryGetTypedValue<long>(dataTree, "alliance_id", out var allianceId);
            RecipientID = allianceId;
        }
        Helpers.TryGetTypedValue<int>(dataTree, "event_id", out var eventId);
        EventID = eventId;
    }

    private bool ReadCommon(Dictionary<string, object?> dataTree, string idKey)
    {
        // A guid no longer than LongestGUID and a type are the only requirements. Nothing is
        // assigned before they are met.
        if (!Helpers.TryGetTypedValue<string>(dataTree, "guid", out var guid)
            || guid!.Length > LongestGUID
            || !Helpers.TryGetTypedValue<long>(dataTree, "type", out var type))
            return false;
        // These are optional: expiry falls back to 0 and the id to -1. The type was read as a long
        // and is cut to its low 32 bits, so 4294967297 becomes 1 instead of failing.
        Helpers.TryGetTypedValue<long>(dataTree, "expires", out var expires);
        Helpers.TryGetTypedValue(dataTree, idKey, -1, out var id);
        (GUID, Type, ExpiryTime, TypedMessageID) = (guid, unchecked((int)type), expires, id);
        Data = dataTree.Object("data");
        PayloadDescription = dataTree.Object("payload") is { } payload
            ? PayloadDescription.CreateFromDataTree(payload)
            : null;
        return true;
    }

    private void SetLocalisation(Dictionary<string, object?> dataTree)
    {
        // No texts at all is fine, but anything other than a list fails the cast below and rejects
        // the whole message.
        if (dataTree.GetValueOrDefault("localisation") is not { } texts)
            return;
        foreach (var entry in (List<object?>)texts)
        {
            if (entry is not Dictionary<string, object?> named)
                throw new FormatException("The message's texts are no objects.");
            // A value that isn't text is kept as null under its key, so readers must expect null.
            Localisation.Add(named.ToDictionary(text => text.Key, text => text.Value as string));
        }
    }
}
