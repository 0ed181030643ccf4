namespace CrumbClub.UiToolkit;

/// <summary>What happens to lines below the bottom edge.</summary>
public enum VerticalWrapMode
{
    Truncate,
    Overflow
}
