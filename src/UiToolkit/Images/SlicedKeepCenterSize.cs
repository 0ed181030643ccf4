namespace CrumbClub.UiToolkit;

/// <summary>Along which axes the middle of a sliced image keeps its own size.</summary>
[Flags]
public enum SlicedKeepCenterSize
{
    None = 0,
    KeepHorizontal = 1,
    KeepVertical = 2
}
