using System.Globalization;
using System.Text;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Sanitises texts of other players, because the labels that show them interpret markup.</summary>
public static class PlayerTexts
{
    public const int LongestName = 16;

    /// <summary>One line without markup, invisible characters and marks that change the writing direction.</summary>
    /// <param name="keepsEnds">Keeps spaces at both ends, for a text that is still being typed.</param>
    public static string Clean(string? text, int longest = LongestName, bool keepsEnds = false)
    {
        var clean = new StringBuilder();
        foreach (var letter in (text ?? "").EnumerateRunes())
        {
            if (clean.Length + letter.Utf16SequenceLength > longest)
                break;
            if (letter.Value is not ('<' or '>' or 0xFFFD) && !IsInvisible(Rune.GetUnicodeCategory(letter)))
                clean.Append(letter);
        }
        return keepsEnds ? clean.ToString() : clean.ToString().Trim();
    }

    /// <summary>A clean name without what the typefaces lack; empty if that leaves gaps between its letters, or nothing to see.</summary>
    public static string ToReadable(string? name)
    {
        var clean = Clean(name);
        if (clean.EnumerateRunes().Any(static sign => Rune.IsLetter(sign) && !GameText.CanShow(sign)))
            return "";
        var shown = KeepShown(clean).Trim();
        return shown.EnumerateRunes().All(static sign => Rune.IsWhiteSpace(sign) || IsMark(Rune.GetUnicodeCategory(sign))) ? "" : shown;
    }

    /// <summary>Removes what the typefaces lack, such as emoji.</summary>
    public static string KeepShown(string text) => string.Concat(text.EnumerateRunes().Where(GameText.CanShow));

    /// <summary>Such as an accent, which is seen only on a letter.</summary>
    private static bool IsMark(UnicodeCategory category) => category
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    private static bool IsInvisible(UnicodeCategory category) => category
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
        or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned;
}
