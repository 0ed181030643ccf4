namespace CrumbClub.UiToolkit;

/// <summary>The older names of a label's <see cref="BidiSetting"/>, with the same numbers.</summary>
public enum RightToLeftMode
{
    Never = 0,

    /// <summary>No longer has a meaning: the text runs as it is written.</summary>
    Always = 1,
    CheckGlobalFlag = 2,
    DetectFromText = 3
}
