/*
 * Orders one line for display by the levels that BidiEmbedding has set. CollectLevels copies the
 * levels of the characters that aren't skipped into a static list, and Emit walks it recursively,
 * turning round at each deeper level. Results are indices into that reduced list, which the caller
 * has to map back. As the list is shared, only one call may run at a time.
 */
namespace CrumbClub.UiToolkit;

/// <summary>Puts the characters of one line into the order in which they are seen from left to right.</summary>
public static class BidiLineReordering
{
    private static readonly List<sbyte> s_lineEmbeddingLevels = [];

    /// <summary>
    /// Fills <paramref name="displayOrder"/> with the line's characters, counted without the skipped ones.
    /// <paramref name="skipList"/> holds rising positions inside the segment.
    /// </summary>
    public static void ResolveDisplayOrder(BidiContextSegment segment, sbyte paragraphLevel, List<int> skipList,
        List<int> displayOrder)
    {
        CollectLevels(segment, paragraphLevel, skipList);
        displayOrder.Clear();
        Emit(0, s_lineEmbeddingLevels.Count, 1, 0, displayOrder);
    }

    private static void CollectLevels(BidiContextSegment segment, sbyte paragraphLevel, List<int> skipList)
    {
        s_lineEmbeddingLevels.Clear();
        var nextSkipped = 0;
        var spaces = 0;
        for (var i = segment.Start; i < segment.End; i++)
        {
            // A single pass suffices because the positions rise; one that lies before the segment
            // would never match and would block those after it.
            if (nextSkipped < skipList.Count && skipList[nextSkipped] == i)
            {
                nextSkipped++;
                continue;
            }

            s_lineEmbeddingLevels.Add(segment.Context.EmbeddingLevels[i]);
            // Looked up afresh, since resolving has overwritten the WS, S and B in BidiTypes.
            var type = UnicodeData.Instance.GetBidiType(segment.Context.Text[i]);
            var endsLine = type == BidiType.WS && i == segment.End - 1;
            if (type is BidiType.S or BidiType.B || endsLine)
            {
                // The spaces right before go back to the paragraph's level, too. A space after a
                // Hebrew word thus stays at the right end of a left-to-right line.
                for (var back = 0; back <= spaces; back++)
                    s_lineEmbeddingLevels[^(back + 1)] = paragraphLevel;
                spaces = 0;
            }
            else
            {
                spaces = type == BidiType.WS ? spaces + 1 : 0;
            }
        }
    }

    /// <summary>
    /// Levels 0 1 2 2 give the order 0 2 3 1: the run from position 1 is walked backwards, and the
    /// two at level 2 inside it forwards again.
    /// </summary>
    private static void Emit(int from, int to, int step, int level, List<int> displayOrder)
    {
        var position = from;
        while (position != to)
        {
            if (s_lineEmbeddingLevels[position] <= level)
            {
                displayOrder.Add(position);
                position += step;
                continue;
            }

            var end = position;
            // Tests for inequality, so that a character set aside, with its level of -1, doesn't
            // end the run around it.
            while (end != to && s_lineEmbeddingLevels[end] != level)
                end += step;
            Emit(end - step, position - step, -step, level + 1, displayOrder);
            position = end;
        }
    }
}
