using System.Globalization;
using System.Text;

namespace CrumbClub.Game.Social;

/// <summary>Makes harmless what other players wrote: it goes into labels in which markup counts.</summary>
public static class PlayerTexts
{
    public const int LongestName = 16;
    public const int ShortestName = 3;

    /// <summary>One line without markup, invisible letters and marks that turn the writing around.</summary>
    /// <param name="keepsEnds">For a text that is still being written.</param>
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

    private static bool IsInvisible(UnicodeCategory category) => category
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
        or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned;
}
