using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>Carries letters between players.</summary>
internal static class Post
{
    private const int c_monthInMinutes = 30 * 24 * 60;

    /// <summary>Whether letters reach the club now, as far as anybody knows.</summary>
    public static bool IsOpen => IsKnown && InboxManager.Instance is not { IsCutOff: true };

    /// <summary>Whether the player is logged in to a club that carries letters.</summary>
    public static bool IsKnown => GameDunvelManager.IsLoggedIn && Service is not null;

    private static MessagingService? Service => CoreObjectManager.ServiceManager?.GetService<MessagingService>();

    /// <summary>A text that was sent in a letter, or null.</summary>
    public static string? Text(this Message letter, string key) => letter.Data?.GetValueOrDefault(key) as string;

    /// <summary>Tells the player why a letter was not sent.</summary>
    public static string Explain(Error refusal) => LocalizationUtil.GetLocalization(refusal switch
    {
        Error.MessagingRecipientNotExist => "SocialOtherClub",
        Error.LimitExceeded => "SocialBagFull",
        _ => "SocialOffline"
    });

    /// <summary>Sends a letter; the error tells why the club refused it.</summary>
    public static async Task<Error> Send(long to, string kind, params (string Key, object? Value)[] content)
    {
        if (!IsOpen)
            return Error.ServiceUnavailable;
        var letter = new Dictionary<string, object?> { ["kind"] = kind, ["from"] = GameDunvelManager.GetDunvelId() };
        foreach (var (key, value) in content)
            letter[key] = value;
        try
        {
            return await Service!.DeliverUserMessage(to, letter, MessageTypes.MessageTypeCustom, c_monthInMinutes);
        }
        catch (OperationCanceledException)
        {
            // The session ended just now.
            return Error.ServiceUnavailable;
        }
    }

    /// <summary>Saves what letters have brought to disk. They may only be marked as read if this succeeds.</summary>
    public static bool Keep()
    {
        if (ProfileManager.Instance is not { BlockSave: false } || App.GameStateManager.IsLoading)
            return false;
        ProfileManager.SaveProfile(instant: true);
        return !DefaultSave.Instance.HasFailed;
    }

    /// <summary>If this fails, the letter comes again, and the save knows that it was handled.</summary>
    public static async void MarkRead(Message letter)
    {
        try
        {
            await letter.MarkMessageRead();
        }
        catch (OperationCanceledException)
        {
            letter.IsRead = false;
        }
    }
}
