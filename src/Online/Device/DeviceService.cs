/*
 * Reports the device to the service and then hands over the push token. A login raised by
 * UserService starts RegisterDeviceInformation; only after that request succeeds is the push
 * registration looked at. The token may already be there, in which case it goes out at once, or
 * come later through the DeviceRegistered event. Two flags, kept for the life of the object, stop
 * repeated logins from attaching twice or sending the token again.
 */
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Sends the device's details and its push token to the service after each login.</summary>
public sealed class DeviceService : OnlineService
{
    public const string DeviceIDType = "odin1_id";
    public const string PushChannel = "fcm";
    public const string SetURL = "/device/set";
    public const string PushURL = "/device/register/apn";

    private bool m_pushTokenSent;
    private bool m_attachedToPushService;

    /// <summary>Null where the system has no push messages.</summary>
    public IPushRegistration? PushNotifications { get; set; }

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        // Without a UserService nothing is subscribed, and details are sent only when
        // RegisterDeviceInformation is called directly.
        serviceManager.GetService<UserService>()?.LoginChanged += OnLoginChanged;
    }

    public async Task RegisterDeviceInformation()
    {
        if (string.IsNullOrEmpty(Parameters.UDID))
            return;
        var response = await PostAsync(
            SetURL,
            DunvelRequestOptions.RequireAuth,
            ("device_id_type", DeviceIDType),
            ("device_identifier", Parameters.UDID),
            ("device_type", Parameters.DeviceType),
            ("device", Parameters.DeviceName),
            ("os_version", Parameters.OsVersion),
            ("locale", Parameters.Locale),
            ("carrier", Parameters.Carrier),
            ("security_score", Parameters.SecurityScore));
        if (response is not { IsSuccessful: true } || PushNotifications is null)
            return;
        // A second login comes through here again; without the flag the handler would be added
        // twice and run twice per event.
        if (!m_attachedToPushService)
        {
            m_attachedToPushService = true;
            PushNotifications.DeviceRegistered += OnDeviceRegistered;
        }
        if (!m_pushTokenSent)
            await RegisterPushTokenInformation();
    }

    public async Task RegisterPushTokenInformation()
    {
        // The token is often not there yet on the first call. Returning before the flag is set
        // leaves OnDeviceRegistered free to try again.
        if (string.IsNullOrEmpty(PushNotifications?.Token) || string.IsNullOrEmpty(Parameters.UDID))
            return;
        await PostAsync(
            PushURL,
            DunvelRequestOptions.RequireAuth,
            ("device_id_type", DeviceIDType),
            ("device_identifier", Parameters.UDID),
            ("push_token", PushNotifications.Token),
            ("channel", PushChannel));
        m_pushTokenSent = true;
    }

    private void OnLoginChanged(User? user)
    {
        if (user is { IsAuthenticated: true })
            RegisterDeviceInformation().Forget();
    }

    private void OnDeviceRegistered(string token)
    {
        // The argument isn't used: the token is read from PushNotifications.Token, which must
        // therefore be set before the event is raised.
        if (!m_pushTokenSent)
            RegisterPushTokenInformation().Forget();
    }
}
