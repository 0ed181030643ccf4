namespace CrumbClub.UiToolkit;

/// <summary>Which way the paragraphs of a text run.</summary>
public enum BidiMode
{
    Off,
    DetectFromText,
    LeftToRight,
    RightToLeft
}
