namespace CrumbClub.UiToolkit;

/// <summary>What a line does at the right edge.</summary>
public enum HorizontalWrapMode
{
    /// <summary>Words move to the next line.</summary>
    Wrap,

    /// <summary>The line runs on past the edge.</summary>
    Overflow,

    /// <summary>The line stops at the edge.</summary>
    Clip,

    /// <summary>A line that does not fit ends in "…".</summary>
    Ellipsis
}
