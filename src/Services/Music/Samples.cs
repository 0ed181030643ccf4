using System.Numerics;
using System.Runtime.InteropServices;

namespace CrumbClub.Services;

/// <summary>Adds up blocks of samples, several at a time.</summary>
internal static class Samples
{
    private static readonly Vector<float> s_places = Vector.CreateSequence(1f, 1f);

    public static void Add(ReadOnlySpan<float> block, Span<float> sum, float gain) => Add(block, sum, gain, 0);

    /// <summary>The gain changes by a step with each sample, from the first on.</summary>
    public static void Add(ReadOnlySpan<float> block, Span<float> sum, float gain, float step)
    {
        var from = MemoryMarshal.Cast<float, Vector<float>>(block);
        var to = MemoryMarshal.Cast<float, Vector<float>>(sum);
        var gains = new Vector<float>(gain) + s_places * step;
        var further = new Vector<float>(step * Vector<float>.Count);
        for (var i = 0; i < from.Length; i++, gains += further)
            to[i] += from[i] * gains;
    }
}
