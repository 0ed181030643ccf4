using CrumbClub.Online;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Tells the club where the system delivers messages for this player.</summary>
public sealed class PushRegistration : IPushRegistration
{
    public event Action<string> DeviceRegistered
    {
        add => PushNotifications.Instance.DeviceRegistered += value;
        remove => PushNotifications.Instance.DeviceRegistered -= value;
    }

    public string? Token => PushNotifications.Instance.PushToken;
}
