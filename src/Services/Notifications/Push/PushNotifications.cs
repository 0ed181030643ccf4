using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>
/// Registers the device for push messages, and shows those that arrive while the game runs. Desktop systems have none, so
/// it does nothing unless <see cref="Messaging"/> is set.
/// </summary>
public sealed class PushNotifications : Singleton<PushNotifications>
{
    private const int c_firstNotificationID = 1000;

    private readonly Dictionary<string, int> m_notificationIDs = [];
    private IPushMessaging? m_attached;

    /// <summary>Raised with the token whenever one is known.</summary>
    public event Action<string>? DeviceRegistered;

    /// <summary>Raised with the reason when the system delivers nothing to this device.</summary>
    public event Action<string>? DeviceRegistrationError;

    public IPushMessaging? Messaging { get; set; }

    public string? PushToken { get; private set; }

    /// <summary>Requests the token. If it is known already, <see cref="DeviceRegistered"/> is raised again.</summary>
    public void RegisterDevice()
    {
        Log.Info(LogID.NOTIFICATIONS, "RegisterDevice()");
        if (m_attached is null)
        {
            Log.Info(LogID.NOTIFICATIONS, "Registering push token...");
            if (Messaging is null)
                return;
            m_attached = Messaging;
            m_attached.TokenReceived += PostToken;
            m_attached.RegistrationFailed += PostError;
            m_attached.MessageReceived += PostMessage;
        }

        if (!string.IsNullOrEmpty(PushToken))
            DeviceRegistered?.Invoke(PushToken);
    }

    public void UnregisterDevice()
    {
        if (m_attached is null)
            return;
        m_attached.TokenReceived -= PostToken;
        m_attached.RegistrationFailed -= PostError;
        m_attached.MessageReceived -= PostMessage;
        (m_attached, PushToken) = (null, null);
    }

    protected override void OnDestroy()
    {
        UnregisterDevice();
        base.OnDestroy();
    }

    private void PostToken(string token) => Stage.Post(() => OnTokenReceived(token));

    private void PostError(string message) => Stage.Post(() => DeviceRegistrationError?.Invoke(message));

    private void PostMessage(PushMessage message) => Stage.Post(() => OnMessageReceived(message));

    private void OnTokenReceived(string token)
    {
        Log.Info(LogID.NOTIFICATIONS, "Push token received");
        PushToken = token;
        DeviceRegistered?.Invoke(token);
    }

    private void OnMessageReceived(PushMessage message)
    {
        Log.Info(LogID.NOTIFICATIONS, "Push message received");
        if (message.Title is null && message.Body is null)
            return;
        LocalNotifications.Instance.ScheduleNotification(new LocalNotification
        {
            Identifier = GetNotificationID(message.Id),
            Title = message.Title ?? "",
            Message = message.Body ?? "",
            Icon = string.IsNullOrEmpty(message.Icon) ? ANotification.DefaultIcon : message.Icon,
            ScheduledTimeUTC = Stage.Clock.UtcNow,
            Channel = ANotification.DefaultChannel,
            DeepLink = message.Link,
        });
    }

    /// <summary>A message that comes twice keeps its number.</summary>
    private int GetNotificationID(string messageID)
    {
        if (!m_notificationIDs.TryGetValue(messageID, out var id))
            m_notificationIDs.Add(messageID, id = c_firstNotificationID + m_notificationIDs.Count);
        return id;
    }
}
