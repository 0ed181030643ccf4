using System.Globalization;
using System.Text;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Sanitises texts of other players, because the labels that show them interpret markup.</summary>
public static class PlayerTexts
{
    public const int LongestName = 16;
    public const int ShortestName = 3;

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

    /// <summary>A clean name without what the typefaces lack; empty if that leaves gaps between its letters.</summary>
    public static string ToReadable(string? name)
    {
        var clean = Clean(name);
        return clean.EnumerateRunes().Any(static sign => Rune.IsLetter(sign) && !GameText.CanShow(sign)) ? "" : KeepShown(clean).Trim();
    }

    /// <summary>Removes what the typefaces lack, such as emoji.</summary>
    public static string KeepShown(string text) => string.Concat(text.EnumerateRunes().Where(GameText.CanShow));

    private static bool IsInvisible(UnicodeCategory category) => category
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
        or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned;
}
