/*
 * Checks that Arabic letters are replaced by the shapes their neighbours call for, given and
 * compared as hexadecimal codes. The result is read from the context that ProcessRTL fills.
 */
using System.Globalization;

namespace CrumbClub.UiToolkit.Tests;

public sealed class ArabicReformattingTests
{
    /// <summary>
    /// Three times 0628 gives its first, middle and last shape. 0644 and 0627 merge into one sign,
    /// and FFFF fills the second place so that the length and all later indexes stay the same.
    /// Marks such as 064E are passed over when neighbours are sought.
    /// </summary>
    [Theory]
    [InlineData("0645 0631 062D 0628 0627", "FEE3 FEAE FEA3 FE92 FE8E")]
    [InlineData("0633 0644 0627 0645", "FEB3 FEFC FFFF FEE1")]
    [InlineData("0628 0628 0628", "FE91 FE92 FE90")]
    [InlineData("0628 0020 0628", "FE8F 0020 FE8F")]
    [InlineData("0627 0628", "FE8D FE8F")]
    [InlineData("0628 0628 0020 0628", "FE91 FE90 0020 FE8F")]
    [InlineData("0628 200D", "FE91 200D")]
    [InlineData("0628 200C 0628", "FE8F 200C FE8F")]
    [InlineData("0628 0628 061F", "FE91 FE90 061F")]
    [InlineData("0627 0628 061F 0628", "FE8D FE8F 061F FE8F")]
    [InlineData("0623 062E 0631 0649 061F", "FE83 FEA7 FEAE FEEF 061F")]
    [InlineData("06AF 0631 0628 06C0", "FB94 FEAE FE91 FBA5")]
    [InlineData("067E 06CC 0686 06A9 0679", "FB58 FBFF FB7D FB91 FB67")]
    [InlineData("0649 0649 0649", "FBE8 FBE9 FEF0")]
    [InlineData("064E 0628 0628", "064E FE91 FE90")]
    [InlineData("0644 064E 0627", "FEFB 064E FFFF")]
    [InlineData("0644 0623", "FEFB 0654")]
    [InlineData("0628 0644", "FE91 FEDE")]
    [InlineData("05D0 05D1", "05D0 05D1")]
    public void ShapesLettersByTheirNeighbours(string letters, string shapes)
    {
        var text = string.Concat(letters.Split(' ').Select(code => (char)int.Parse(code, NumberStyles.HexNumber, CultureInfo.InvariantCulture)));
        var context = new BidiContext(8);

        BidiEmbedding.ProcessRTL(text, BidiMode.DetectFromText, arabicReformatting: true, context);

        // The context's buffer can be longer than the text.
        Assert.Equal(shapes, string.Join(' ', context.Text.Take(text.Length).Select(character => $"{(int)character:X4}")));
    }
}
