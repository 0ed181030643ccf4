namespace CrumbClub.Engine;

/// <summary>How letters are drawn; styles can be combined.</summary>
[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    BoldAndItalic = Bold | Italic,

    /// <summary>
    /// What lies beneath a letter as its dark edge: the letter grown by 7 % of its size on every side,
    /// drawn out downwards by another 6 %.
    /// </summary>
    Outline = 4
}
