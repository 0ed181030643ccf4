/*
 * Settles brackets in two steps around the calculation of levels. Resolve collects and pairs the
 * segment's brackets and gives a pair the direction that follows from its content and the text
 * before it; Mirror swaps the characters once the levels are known. Static lists carry the
 * brackets between the steps, so Mirror must get the segment that Resolve got last, and two
 * threads can't use the class at once.
 */
namespace CrumbClub.UiToolkit;

/// <summary>Pairs brackets, gives both of a pair one direction, and mirrors those in right-to-left text.</summary>
internal static class BidiBrackets
{
    private readonly record struct OpenBracket(char Char, int Index);

    private readonly record struct Pair(int Open, int Close);

    private readonly record struct Bracket(int Index, char MatchingBracket);

    private static readonly List<OpenBracket> s_open = [];
    private static readonly List<Pair> s_pairs = [];
    private static readonly List<Bracket> s_brackets = [];
    private static readonly Comparison<Pair> s_byOpening = (a, b) => a.Open.CompareTo(b.Open);

    public static void Resolve(BidiContextSegment segment, BidiType direction)
    {
        FindPairs(segment);
        var opposite = direction == BidiType.L ? BidiType.R : BidiType.L;
        var types = segment.Context.BidiTypes;
        foreach (var (open, close) in s_pairs)
        {
            // The paragraph's own direction wins if it occurs inside. If only the opposite one
            // does, the text before decides: in a right-to-left paragraph, "abc (def)" has L
            // before the bracket, so both brackets become L. With neither inside, the pair stays
            // neutral for ResolveNeutrals.
            var enclosed = types.AsSpan(open + 1, close - open - 1);
            if (enclosed.Contains(direction))
                types[open] = types[close] = direction;
            else if (enclosed.Contains(opposite))
                types[open] = types[close] = StrongBefore(segment, open, direction);
        }
    }

    /// <summary>Replaces the brackets found last by their partners where the text runs right to left.</summary>
    public static void Mirror(BidiContextSegment segment)
    {
        foreach (var (index, matchingBracket) in s_brackets)
        {
            if (segment.Context.EmbeddingLevels[index] % 2 != 0)
                segment.Context.Text[index] = matchingBracket;
        }
    }

    private static void FindPairs(BidiContextSegment segment)
    {
        s_open.Clear();
        s_pairs.Clear();
        s_brackets.Clear();
        for (var i = segment.Start; i < segment.End; i++)
        {
            var character = segment.Context.Text[i];
            if (segment.Context.BidiTypes[i] != BidiType.ON
                || !UnicodeData.Instance.TryGetBracketData(character, out var bracket))
                continue;

            // Kept even if no partner turns up, since mirroring doesn't depend on pairing.
            s_brackets.Add(new Bracket(i, bracket.MatchingBracket));
            if (bracket.Opening)
                s_open.Add(new OpenBracket(character, i));
            else
                Close(bracket.MatchingBracket, i);
        }

        // Pairs arrive in the order of their closing, inner before outer. Sorted by opening, the
        // outer one is settled first and counts in StrongBefore for those inside it.
        s_pairs.Sort(s_byOpening);
    }

    private static void Close(char openingBracket, int index)
    {
        for (var i = s_open.Count - 1; i >= 0; i--)
        {
            if (s_open[i].Char != openingBracket)
                continue;
            s_pairs.Add(new Pair(s_open[i].Index, index));
            // Drops the match and the openings after it, so "([)]" yields the round pair but no
            // square one.
            s_open.RemoveRange(i, s_open.Count - i);
            return;
        }
    }

    private static BidiType StrongBefore(BidiContextSegment segment, int index, BidiType direction)
    {
        var before = segment.Context.BidiTypes.AsSpan(segment.Start, index - segment.Start);
        var strong = before.LastIndexOfAny(BidiType.L, BidiType.R);
        return strong < 0 ? direction : before[strong];
    }
}
