using Silk.NET.OpenGL;

namespace CrumbClub.Engine;

/// <summary>The frame's vertices and indices on the card.</summary>
internal sealed unsafe class CardBuffers
{
    private readonly GL m_gl;

    public CardBuffers(GL gl)
    {
        m_gl = gl;
        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());

        Vertex sample = default;
        var start = (byte*)&sample;
        Channel(0, 2, VertexAttribPointerType.Float, (byte*)&sample.Position - start);
        Channel(1, 4, VertexAttribPointerType.UnsignedByte, (byte*)&sample.Colour - start);
        Channel(2, 2, VertexAttribPointerType.Float, (byte*)&sample.Uv0 - start);
        Channel(3, 2, VertexAttribPointerType.Float, (byte*)&sample.Normal - start);
        Channel(4, 2, VertexAttribPointerType.Float, (byte*)&sample.Uv1 - start);
    }

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        Fill(BufferTargetARB.ArrayBuffer, vertices);
        Fill(BufferTargetARB.ElementArrayBuffer, indices);
    }

    private void Fill<T>(BufferTargetARB target, ReadOnlySpan<T> items) where T : unmanaged
    {
        fixed (T* start = items)
            m_gl.BufferData(target, (nuint)(items.Length * sizeof(T)), start, BufferUsageARB.StreamDraw);
    }

    private void Channel(uint index, int count, VertexAttribPointerType type, long offset)
    {
        var isBytes = type == VertexAttribPointerType.UnsignedByte;
        m_gl.EnableVertexAttribArray(index);
        m_gl.VertexAttribPointer(index, count, type, isBytes, (uint)sizeof(Vertex), (void*)offset);
    }
}
