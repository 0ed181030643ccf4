
namespace CrumbClub.Engine;

/// <summary>The frame's vertices and indices on the card.</summary>
internal sealed unsafe class CardBuffers
{
    private readonly Gl m_gl;

    public CardBuffers(Gl gl)
    {
        m_gl = gl;
        gl.BindVertexArray(Gl.Make(gl.GenVertexArrays));
        gl.BindBuffer(GlCode.ArrayBuffer, Gl.Make(gl.GenBuffers));
        gl.BindBuffer(GlCode.ElementArrayBuffer, Gl.Make(gl.GenBuffers));

        Vertex sample = default;
        var start = (byte*)&sample;
        Channel(0, 2, GlCode.Float, (byte*)&sample.Position - start);
        Channel(1, 4, GlCode.UnsignedByte, (byte*)&sample.Colour - start);
        Channel(2, 2, GlCode.Float, (byte*)&sample.Uv0 - start);
        Channel(3, 2, GlCode.Float, (byte*)&sample.Normal - start);
        Channel(4, 2, GlCode.Float, (byte*)&sample.Uv1 - start);
    }

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        Fill(GlCode.ArrayBuffer, vertices);
        Fill(GlCode.ElementArrayBuffer, indices);
    }

    private void Fill<T>(GlCode target, ReadOnlySpan<T> items) where T : unmanaged
    {
        fixed (T* start = items)
            m_gl.BufferData(target, (nint)(items.Length * sizeof(T)), start, GlCode.StreamDraw);
    }

    private void Channel(uint index, int count, GlCode type, long offset)
    {
        var isBytes = type == GlCode.UnsignedByte;
        m_gl.EnableVertexAttribArray(index);
        m_gl.VertexAttribPointer(index, count, type, (byte)(isBytes ? 1 : 0), sizeof(Vertex), (void*)offset);
    }
}
