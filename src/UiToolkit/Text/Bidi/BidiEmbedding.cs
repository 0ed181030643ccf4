/*
 * Gives characters their embedding levels: even ones run left to right, odd ones right to left. A
 * text is copied into the reused context, classified through UnicodeData, shaped if asked, and
 * resolved by paragraph. ResolveParagraph then settles weak types, brackets and neutrals, each
 * overwriting BidiTypes for the next step, before it derives the levels, so the order is fixed.
 * BidiLineReordering can afterwards order single lines by these levels.
 */
namespace CrumbClub.UiToolkit;

/// <summary>Finds out which way each character of a text runs.</summary>
public static class BidiEmbedding
{
    /// <summary>
    /// Puts a text into the context, which must have room for it, and resolves each of its paragraphs.
    /// Every character keeps its position.
    /// </summary>
    public static void ProcessRTL(string text, BidiMode bidiMode, bool arabicReformatting, BidiContext context)
    {
        Fill(context, text);
        context.IsBidi = bidiMode != BidiMode.Off;
        // With the mode off, classes and levels aren't written and may still be those of an
        // earlier text.
        if (!context.IsBidi)
            return;

        Classify(context);
        var start = 0;
        for (var i = 0; i < context.Length; i++)
        {
            // A separator belongs to the paragraph that it ends, and the last character closes one
            // in any case. "ab", a separator and "cd" give 0 to 3 and 3 to 5; an empty text gives
            // no paragraph.
            if (context.BidiTypes[i] != BidiType.B && i != context.Length - 1)
                continue;

            var paragraph = new BidiContextSegment(context, start, i + 1);
            if (arabicReformatting)
                ArabicReformatting.Process(paragraph);
            var level = ParagraphLevel(paragraph, bidiMode);
            ResolveParagraph(paragraph, level);
            context.Paragraphs.Add(new BidiContext.Paragraph(start, i + 1, level));
            start = i + 1;
        }
    }

    /// <summary>Takes a whole text as one paragraph, whose first letter decides its direction.</summary>
    public static sbyte ResolveParagraph(string text, BidiContext context, bool arabicReformatting)
    {
        Fill(context, text);
        Classify(context);
        var all = new BidiContextSegment(context, 0, context.Length);
        if (arabicReformatting)
            ArabicReformatting.Process(all);
        // The level is only returned: no paragraph is recorded, and IsBidi keeps its earlier
        // value.
        return ResolveParagraph(all, FindParagraphLevel(context));
    }

    /// <summary>Resolves one paragraph whose classes are known.</summary>
    public static sbyte ResolveParagraph(BidiContextSegment segment, sbyte paragraphLevel)
    {
        if (segment.Start == segment.End)
            return paragraphLevel;

        var direction = paragraphLevel % 2 == 0 ? BidiType.L : BidiType.R;
        SetParagraphLevels(segment, paragraphLevel);
        BidiWeakTypes.Resolve(segment, direction);
        BidiBrackets.Resolve(segment, direction);
        ResolveNeutrals(segment, direction);
        ResolveImplicitLevels(segment);
        BidiBrackets.Mirror(segment);
        return paragraphLevel;
    }

    /// <summary>1 when the text's first letter belongs to a script that runs right to left.</summary>
    public static sbyte FindParagraphLevel(BidiContext context)
    {
        for (var i = 0; i < context.Length; i++)
        {
            var type = UnicodeData.Instance.GetBidiType(context.Text[i]);
            if (type == BidiType.L)
                return 0;
            if (type is BidiType.R or BidiType.AL)
                return 1;
        }

        return 0;
    }

    /// <summary>
    /// Reads the stored classes, so it has to run before they are resolved; afterwards a space in a
    /// right-to-left paragraph can be R as well.
    /// </summary>
    public static bool CheckForRTLChars(BidiContextSegment segment) =>
        segment.Context.BidiTypes.AsSpan(segment.Start, segment.End - segment.Start)
            .IndexOfAny(BidiType.R, BidiType.AL) >= 0;

    public static bool CheckForRTLChars(string text, int offset, int count)
    {
        foreach (var character in text.AsSpan(offset, count))
        {
            if (UnicodeData.Instance.GetBidiType(character) is BidiType.R or BidiType.AL)
                return true;
        }

        return false;
    }

    private static void Fill(BidiContext context, string text)
    {
        // Throws if the text is longer than the context, before the length or the paragraphs
        // change.
        text.CopyTo(context.Text);
        context.Length = text.Length;
        context.Paragraphs.Clear();
    }

    private static void Classify(BidiContext context)
    {
        var data = UnicodeData.Instance;
        for (var i = 0; i < context.Length; i++)
            context.BidiTypes[i] = data.GetBidiType(context.Text[i]);
    }

    /// <summary>
    /// One right-to-left letter anywhere is enough for detection, while FindParagraphLevel goes by
    /// the first letter: a Latin word before a Hebrew one gives 1 here and 0 there.
    /// </summary>
    private static sbyte ParagraphLevel(BidiContextSegment paragraph, BidiMode mode) => mode switch
    {
        BidiMode.DetectFromText => (sbyte)(CheckForRTLChars(paragraph) ? 1 : 0),
        BidiMode.RightToLeft => 1,
        _ => 0
    };

    private static void SetParagraphLevels(BidiContextSegment segment, sbyte paragraphLevel)
    {
        var context = segment.Context;
        for (var i = segment.Start; i < segment.End; i++)
        {
            // Embedding and override controls open no deeper level here; like BN they are set
            // aside, and ResolveImplicitLevels leaves them so.
            var isFormatting = context.BidiTypes[i] is BidiType.BN or >= BidiType.LRE and <= BidiType.PDF;
            context.EmbeddingLevels[i] = isFormatting ? BidiContext.SetAside : paragraphLevel;
        }
    }

    private static void ResolveNeutrals(BidiContextSegment segment, BidiType direction)
    {
        var types = segment.Context.BidiTypes;
        var before = direction;
        for (var i = segment.Start; i < segment.End; i++)
        {
            if (types[i] is BidiType.B or BidiType.S or BidiType.WS or BidiType.ON)
            {
                // The paragraph's direction stands in for a missing neighbour at either edge. A
                // single space between two Hebrew words becomes R even in a left-to-right
                // paragraph, which keeps the words in one run; between a Hebrew and a Latin word
                // it takes the paragraph's direction.
                var after = i + 1 < segment.End ? types[i + 1] : direction;
                var takesNeighbours = before == after
                    && before is BidiType.L or BidiType.R or BidiType.EN or BidiType.AN;
                types[i] = takesNeighbours ? before : direction;
            }

            before = types[i];
        }
    }

    private static void ResolveImplicitLevels(BidiContextSegment segment)
    {
        var context = segment.Context;
        for (var i = segment.Start; i < segment.End; i++)
        {
            ref var level = ref context.EmbeddingLevels[i];
            if (level == BidiContext.SetAside)
                continue;

            var isOdd = level % 2 != 0;
            // L has to end on an even level and R on an odd one. From 0, L stays 0, R becomes 1
            // and numbers 2; from 1, R stays 1 while L and numbers become 2, so that they read
            // left to right inside right-to-left text.
            level += context.BidiTypes[i] switch
            {
                BidiType.L => (sbyte)(isOdd ? 1 : 0),
                BidiType.R => (sbyte)(isOdd ? 0 : 1),
                BidiType.EN or BidiType.AN => (sbyte)(isOdd ? 1 : 2),
                _ => 0
            };
        }
    }
}
