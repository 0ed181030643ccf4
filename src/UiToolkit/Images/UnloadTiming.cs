namespace CrumbClub.UiToolkit;

/// <summary>When an image that was loaded lets go of what it shows.</summary>
public enum UnloadTiming
{
    WhenDisabled,
    WhenDestroyed
}
