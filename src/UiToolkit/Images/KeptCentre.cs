namespace CrumbClub.UiToolkit;

/// <summary>Along which axes the middle of a sliced image keeps its own size.</summary>
[Flags]
public enum KeptCentre
{
    None = 0,
    Horizontal = 1,
    Vertical = 2
}
