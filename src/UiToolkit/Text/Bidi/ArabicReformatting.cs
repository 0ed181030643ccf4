/*
 * Turns the Arabic letters of a classified segment into the shapes they take inside a word,
 * writing to the context's text in place. Process first merges lam and alef, so that the shaping
 * pass finds the ligature in place of the lam, then chooses each shape from the nearest neighbours
 * that aren't transparent. The passes look for NSM and AL in BidiTypes, so they must run before
 * BidiWeakTypes overwrites those classes. JoinMarks isn't part of Process and covers a whole
 * context.
 */
using System.Globalization;

namespace CrumbClub.UiToolkit;

/// <summary>Replaces Arabic letters by their contextual forms. No character changes its position in the text.</summary>
public static class ArabicReformatting
{
    private const char c_lam = '\u0644';
    private const char c_alef = '\u0627';
    private const char c_alefMadda = '\u0622';
    private const char c_alefHamzaAbove = '\u0623';
    private const char c_alefHamzaBelow = '\u0625';
    private const char c_lamAlefIsolated = '\uFEFB';
    private const char c_maddaAbove = '\u0653';
    private const char c_hamzaAbove = '\u0654';
    private const char c_hamzaBelow = '\u0655';

    public static void Process(BidiContextSegment segment)
    {
        LamAlefLigatures(segment);
        InitialMedialFinal(segment);
    }

    /// <summary>Joins each lam with the alef after it; what is left of the alef is its mark or an unseen filler.</summary>
    public static void LamAlefLigatures(BidiContextSegment segment)
    {
        var text = segment.Context.Text;
        for (var i = segment.Start; i + 1 < segment.End; i++)
        {
            if (text[i] != c_lam)
                continue;

            // Zero means that no alef follows directly. A plain alef leaves only the filler, while
            // one with a madda or hamza leaves that sign as a combining mark, which JoinMarks can
            // pick up. The text keeps its length, so its indices still fit BidiTypes.
            var mark = text[i + 1] switch
            {
                c_alefMadda => c_maddaAbove,
                c_alefHamzaAbove => c_hamzaAbove,
                c_alefHamzaBelow => c_hamzaBelow,
                c_alef => UnicodeData.NonChar,
                _ => '\0'
            };
            if (mark != '\0')
            {
                text[i] = c_lamAlefIsolated;
                text[i + 1] = mark;
            }
            else if (segment.Context.BidiTypes[i + 1] == BidiType.NSM && i + 2 < segment.End && text[i + 2] == c_alef)
            {
                // A mark between the two letters stays where it is, now behind the ligature, and
                // the alef two places on becomes the filler: lam, mark, alef turns into ligature,
                // mark, filler.
                text[i] = c_lamAlefIsolated;
                text[i + 2] = UnicodeData.NonChar;
            }
        }
    }

    /// <summary>
    /// Replaces a lam-alef ligature and the mark after it by the single character for both, since fonts don't place a
    /// separate mark above the ligature.
    /// </summary>
    public static void JoinMarks(BidiContext context)
    {
        // Pairs of isolated and final shapes.
        const char withMadda = '\uFEF5', withHamzaAbove = '\uFEF7', withHamzaBelow = '\uFEF9', final = '\uFEFC';
        var text = context.Text;
        for (var i = 0; i + 1 < context.Length; i++)
        {
            if (text[i] is not (c_lamAlefIsolated or final))
                continue;
            var joined = text[i + 1] switch
            {
                c_maddaAbove => withMadda,
                c_hamzaAbove => withHamzaAbove,
                c_hamzaBelow => withHamzaBelow,
                _ => '\0'
            };
            if (joined == '\0')
                continue;
            // The final shape lies one above the isolated one in these pairs, so the difference
            // carries over: U+FEFC with a hamza above gives FEF7 + 1 = FEF8.
            text[i] = (char)(joined + text[i] - c_lamAlefIsolated);
            text[i + 1] = UnicodeData.NonChar;
        }
    }

    /// <summary>Chooses the isolated, initial, medial or final shape of every letter.</summary>
    public static void InitialMedialFinal(BidiContextSegment segment)
    {
        var text = segment.Context.Text;
        // Whether the letter shaped last can reach forward. Choose relies on it only when the
        // previous neighbour is Arabic or a ZWJ.
        var previousJoins = false;
        var previous = Neighbour.None;
        for (var i = segment.Start; i < segment.End; i++)
        {
            // Marks and fillers are passed over without touching the previous neighbour, so two
            // letters still join across them.
            if (IsTransparent(segment.Context, i))
                continue;

            var current = Neighbour.At(segment.Context, i);
            if (current.IsArabic && UnicodeData.Instance.GetVariants(text[i], out var forms))
            {
                var next = NextNeighbour(segment, i);
                text[i] = i == segment.Start
                    ? ChooseFirst(forms, next)
                    : Choose(forms, previousJoins, previous, next);
                previousJoins = forms.JoinsForward;
                current = Neighbour.At(segment.Context, i);
            }

            previous = current;
        }
    }

    /// <summary>
    /// Nothing comes before the segment's first letter, so it can't be medial or final.
    /// </summary>
    private static char ChooseFirst(ArabicLetterVariant forms, Neighbour next) =>
        next.IsArabic || next.Char == UnicodeData.ZWJ ? forms.Initial : forms.Isolated;

    /// <summary>
    /// Three letters that reach forward become initial, medial and final. If the middle one doesn't
    /// reach forward, previousJoins is false for the last, which then ends the word as isolated.
    /// </summary>
    private static char Choose(ArabicLetterVariant forms, bool previousJoins, Neighbour previous, Neighbour next)
    {
        if (!next.Exists)
        {
            var isJoined = previousJoins && (previous.IsArabic || previous.Char == UnicodeData.ZWJ);
            return isJoined ? forms.Final : forms.Isolated;
        }

        if (!previous.IsArabic)
        {
            if (!next.IsArabic && next.Char != UnicodeData.ZWJ)
                return forms.Isolated;
            return previous.Char == UnicodeData.ZWJ ? forms.Medial : forms.Initial;
        }

        if (next.IsArabic)
            return previousJoins ? forms.Medial : forms.Initial;
        if (!previousJoins)
            return forms.Isolated;
        return next.Char == UnicodeData.ZWJ ? forms.Medial : forms.Final;
    }

    private static Neighbour NextNeighbour(BidiContextSegment segment, int index)
    {
        for (var i = index + 1; i < segment.End; i++)
        {
            if (!IsTransparent(segment.Context, i))
                return Neighbour.At(segment.Context, i);
        }

        return Neighbour.None;
    }

    private static bool IsTransparent(BidiContext context, int index) =>
        context.Text[index] == UnicodeData.NonChar || context.BidiTypes[index] == BidiType.NSM;

    private readonly record struct Neighbour(char Char, bool IsArabic, bool Exists = true)
    {
        /// <summary>
        /// A default struct bypasses the constructor, so Exists is false here although the
        /// parameter defaults to true.
        /// </summary>
        public static readonly Neighbour None = default;

        /// <summary>Arabic punctuation has the class AL, too, but letters don't join to it.</summary>
        public static Neighbour At(BidiContext context, int index)
        {
            var character = context.Text[index];
            return new(character, context.BidiTypes[index] == BidiType.AL
                && char.GetUnicodeCategory(character) != UnicodeCategory.OtherPunctuation);
        }
    }
}
