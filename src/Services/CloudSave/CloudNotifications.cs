using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Forwards change notifications from cloud stores that report single keys.</summary>
public sealed class CloudNotifications : Component
{
    [field: ThreadStatic]
    public static event Action<string>? OnKeyValueChangedEvent;

    public void OnKeyValueChanged(string key) => OnKeyValueChangedEvent?.Invoke(key);
}
