namespace CrumbClub.Services;

/// <summary>A system's own way to deliver messages to a game. Any thread may tell of them.</summary>
public interface IPushMessaging
{
    /// <summary>Told of the address at which this device is reached.</summary>
    event Action<string> TokenReceived;

    /// <summary>Told why this device can't be reached.</summary>
    event Action<string> RegistrationFailed;

    event Action<PushMessage> MessageReceived;
}
