/*
 * Replaces weak classes in the segment's part of BidiTypes, in place, by passes whose order
 * matters. Numbers after Arabic letters must be found while AL still differs from R, and signs
 * must join their numbers before EN after Latin text becomes L. At the segment's start, the
 * paragraph's direction stands for the text before.
 */
namespace CrumbClub.UiToolkit;

/// <summary>Resolves the direction of numbers, their signs and separators, and combining marks from the text around them.</summary>
internal static class BidiWeakTypes
{
    public static void Resolve(BidiContextSegment segment, BidiType direction)
    {
        var types = segment.Context.BidiTypes.AsSpan(segment.Start, segment.End - segment.Start);
        ResolveMarksAndArabicNumbers(types, direction);
        types.Replace(BidiType.AL, BidiType.R);
        ResolveNumberSigns(types);
        ResolveLatinNumbers(types, direction);
    }

    private static void ResolveMarksAndArabicNumbers(Span<BidiType> types, BidiType direction)
    {
        var before = direction;
        var lastStrong = direction;
        foreach (ref var type in types)
        {
            // A mark takes the class just given to the character before it, so after a digit that
            // turned into AN it is AN too. After an isolate control it becomes neutral.
            if (type == BidiType.NSM)
                type = before is >= BidiType.LRI and <= BidiType.PDI ? BidiType.ON : before;
            else if (type == BidiType.EN && lastStrong == BidiType.AL)
                type = BidiType.AN;

            before = type;
            if (type is BidiType.L or BidiType.R or BidiType.AL)
                lastStrong = type;
        }
    }

    private static void ResolveNumberSigns(Span<BidiType> types)
    {
        var lastNumber = BidiType.Unknown;
        for (var i = 0; i < types.Length; i++)
        {
            var isInside = i > 0 && i < types.Length - 1;
            // One separator between two numbers of the same class joins them, so "1,2" is EN
            // throughout. In "1,,2" neither comma has numbers on both sides, and both become ON.
            types[i] = types[i] switch
            {
                BidiType.ES => isInside && types[i - 1] == BidiType.EN && types[i + 1] == BidiType.EN
                    ? BidiType.EN
                    : BidiType.ON,
                BidiType.CS => isInside && types[i - 1] == types[i + 1] && types[i - 1] is BidiType.EN or BidiType.AN
                    ? types[i - 1]
                    : BidiType.ON,
                BidiType.ET => lastNumber == BidiType.EN || NextNumber(types[(i + 1)..]) == BidiType.EN
                    ? BidiType.EN
                    : BidiType.ON,
                var other => other
            };
            if (types[i] is BidiType.EN or BidiType.AN)
                lastNumber = types[i];
        }
    }

    private static void ResolveLatinNumbers(Span<BidiType> types, BidiType direction)
    {
        var lastStrong = direction;
        foreach (ref var type in types)
        {
            // A number after Latin text shares its level; after R it stays EN, and
            // ResolveImplicitLevels raises it.
            if (type == BidiType.EN && lastStrong == BidiType.L)
                type = BidiType.L;
            if (type is BidiType.L or BidiType.R)
                lastStrong = type;
        }
    }

    private static BidiType NextNumber(ReadOnlySpan<BidiType> types)
    {
        var next = types.IndexOfAny(BidiType.EN, BidiType.AN);
        // Unknown differs from both number classes, so the caller's comparison fails when no
        // number follows.
        return next < 0 ? BidiType.Unknown : types[next];
    }
}
