namespace CrumbClub.Online;

/// <summary>Provides the token that addresses this device for push messages.</summary>
public interface IPushRegistration
{
    /// <summary>Raised with the token once the system has given one.</summary>
    event Action<string> DeviceRegistered;

    string? Token { get; }
}
