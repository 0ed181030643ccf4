namespace CrumbClub.Game.Shell;

/// <summary>A service that knows which advertisement brought a player, and is told how the player gets on.</summary>
public interface IAttributionService
{
    /// <summary>Raised on any thread, with the service's data about where the player came from as a JSON object.</summary>
    event Action<string> ConversionDataReceived;

    /// <summary>The service's own name for this device.</summary>
    string DeviceId { get; }

    void Start(string devKey, string appId, bool isDebugging);

    void Stop();

    void SetCustomerUserId(string id);

    void SendEvent(string name, Dictionary<string, string> attributes);
}
