namespace CrumbClub.Engine;

/// <summary>How letters are drawn; styles can be combined.</summary>
[Flags]
public enum FontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    BoldAndItalic = Bold | Italic,

    /// <summary>The letter grown on every side by 7 % of its size, to lie beneath the plain one as its outline.</summary>
    Outline = 4
}
