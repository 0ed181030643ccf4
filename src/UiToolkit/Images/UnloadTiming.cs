namespace CrumbClub.UiToolkit;

/// <summary>When a loaded image is released.</summary>
public enum UnloadTiming
{
    WhenDisabled,
    WhenDestroyed
}
