using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>
/// Pixels on their way to the graphics card. They lie outside the managed heap: a screen needs megabytes of them for a
/// moment, which would cause full garbage collections.
/// </summary>
internal sealed unsafe class PixelBlock(int length) : IDisposable
{
    private byte* m_start = (byte*)NativeMemory.AllocZeroed((nuint)length);
    private Task m_making = Task.CompletedTask;

    ~PixelBlock() => Free();

    public int Length { get; } = length;

    /// <summary>Keep a reference to the block while you use the span, or its finaliser may free the memory.</summary>
    public Span<byte> Span
    {
        get
        {
            m_making.GetAwaiter().GetResult();
            return m_start is null ? throw new ObjectDisposedException(nameof(PixelBlock)) : new Span<byte>(m_start, Length);
        }
    }

    public static PixelBlock Of(ReadOnlySpan<byte> pixels)
    {
        var block = new PixelBlock(pixels.Length);
        pixels.CopyTo(block.Span);
        return block;
    }

    /// <summary>Another thread fills the block, given its address. <see cref="Span"/> waits for that.</summary>
    public static PixelBlock Make(int length, Action<nint> make)
    {
        var block = new PixelBlock(length);
        block.m_making = Task.Run(() => make((nint)block.m_start));
        return block;
    }

    public void Dispose()
    {
        m_making.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(m_start);
        m_start = null;
    }
}
