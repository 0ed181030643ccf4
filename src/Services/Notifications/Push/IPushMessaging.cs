namespace CrumbClub.Services;

/// <summary>A system's push messaging. Its events may be raised on any thread.</summary>
public interface IPushMessaging
{
    /// <summary>Raised with the token that addresses this device.</summary>
    event Action<string> TokenReceived;

    /// <summary>Raised with the reason why this device can't be reached.</summary>
    event Action<string> RegistrationFailed;

    event Action<PushMessage> MessageReceived;
}
