using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Passes on that a value in the cloud has changed, for places that tell of single values.</summary>
public sealed class CloudNotifications : Component
{
    [field: ThreadStatic]
    public static event Action<string>? OnKeyValueChangedEvent;

    public void OnKeyValueChanged(string key) => OnKeyValueChangedEvent?.Invoke(key);
}
