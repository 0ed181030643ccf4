using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>
/// A stereo sound, delta-encoded to half its size. Each block stores the changes from frame to frame, in steps as fine as
/// its greatest change allows; the rounding errors are too soft to be heard.
/// </summary>
internal sealed class PackedSamples
{
    public const int BlockFrames = 64;

    /// <summary>Room that <see cref="Read"/> needs: a block and the frame after it, left and right in turn.</summary>
    public const int BlockSamples = (BlockFrames + 1) * 2;

    private readonly Block[] m_blocks;
    private readonly sbyte[] m_changes;

    public PackedSamples(ReadOnlySpan<short> samples)
    {
        m_changes = new sbyte[samples.Length];
        m_blocks = new Block[BlocksFor(samples.Length)];
        for (var i = 0; i < m_blocks.Length; i++)
            m_blocks[i] = Pack(samples, i / 2 * BlockFrames * 2 + i % 2);
    }

    private PackedSamples(Block[] blocks, sbyte[] changes) => (m_blocks, m_changes) = (blocks, changes);

    public int Frames => m_changes.Length / 2;

    /// <summary>Unpacks a block. After the last frame comes the first if the sound loops, and else the last again.</summary>
    public void Read(int block, Span<float> samples, bool loops)
    {
        var first = block * BlockFrames * 2;
        var length = Math.Min(BlockFrames * 2, m_changes.Length - first);
        var after = (block + 1) * 2 < m_blocks.Length ? (block + 1) * 2 : 0;
        for (var ear = 0; ear < 2; ear++)
        {
            var (start, step) = m_blocks[block * 2 + ear];
            int value = start;
            for (var i = ear; i < length; i += 2)
                samples[i] = value += m_changes[first + i] * step;
            samples[length + ear] = after > 0 || loops ? m_blocks[after + ear].Start : value;
        }
    }

    public static PackedSamples Load(ReadOnlySpan<byte> saved)
    {
        var changes = new sbyte[BinaryPrimitives.ReadInt32LittleEndian(saved)];
        var blocks = new Block[BlocksFor(changes.Length)];
        saved = saved[sizeof(int)..];
        saved[..changes.Length].CopyTo(MemoryMarshal.AsBytes(changes.AsSpan()));
        saved[changes.Length..].CopyTo(MemoryMarshal.AsBytes(blocks.AsSpan()));
        return new PackedSamples(blocks, changes);
    }

    public byte[] Save()
    {
        var length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, m_changes.Length);
        return [.. length, .. MemoryMarshal.AsBytes(m_changes.AsSpan()), .. MemoryMarshal.AsBytes(m_blocks.AsSpan())];
    }

    private static int BlocksFor(int samples) => (samples / 2 + BlockFrames - 1) / BlockFrames * 2;

    private Block Pack(ReadOnlySpan<short> samples, int first)
    {
        var end = Math.Min(first + BlockFrames * 2, samples.Length);
        var greatest = 0;
        for (var i = first + 2; i < end; i += 2)
            greatest = Math.Max(greatest, Math.Abs(samples[i] - samples[i - 2]));

        // One step is left spare, since each change also corrects the rounding of the last one.
        var step = greatest / (sbyte.MaxValue - 1) + 1;
        int value = samples[first];
        for (var i = first + 2; i < end; i += 2)
        {
            m_changes[i] = (sbyte)MathF.Round((samples[i] - value) / (float)step);
            value += m_changes[i] * step;
        }
        return new Block(samples[first], (short)step);
    }

    private readonly record struct Block(short Start, short Step);
}
