namespace CrumbClub.Online;

/// <summary>Knows where the system delivers messages for this game.</summary>
public interface IPushRegistration
{
    /// <summary>Raised with the token once the system has given one.</summary>
    event Action<string> DeviceRegistered;

    string? Token { get; }
}
