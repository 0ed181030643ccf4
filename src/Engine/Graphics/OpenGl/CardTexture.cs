using Silk.NET.OpenGL;

namespace CrumbClub.Engine;

/// <summary>A texture as OpenGL keeps it.</summary>
internal sealed unsafe class CardTexture : ICardTexture
{
    private readonly Renderer m_renderer;
    private readonly Texture m_texture;
    private readonly GL m_gl;
    private readonly PixelFormat m_format;

    public CardTexture(Renderer renderer, GL gl, Texture texture)
    {
        m_renderer = renderer;
        m_texture = texture;
        m_gl = gl;
        Handle = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Handle);

        var isColour = texture.Format == TextureFormat.Colour;
        m_format = isColour ? PixelFormat.Rgba : PixelFormat.Red;
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, isColour ? InternalFormat.Rgba8 : InternalFormat.R8,
            (uint)texture.Width, (uint)texture.Height, 0, m_format, PixelType.UnsignedByte, null);
        if (!isColour)
        {
            Set(TextureParameterName.TextureSwizzleR, (int)GLEnum.Red);
            Set(TextureParameterName.TextureSwizzleG, (int)GLEnum.Red);
            Set(TextureParameterName.TextureSwizzleB, (int)GLEnum.Red);
            Set(TextureParameterName.TextureSwizzleA, (int)GLEnum.Red);
        }
        var filter = (int)(texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest);
        Set(TextureParameterName.TextureMinFilter, filter);
        Set(TextureParameterName.TextureMagFilter, filter);
        var wrap = (int)(texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
    }

    public uint Handle { get; }

    /// <summary>Sends what was written since the last draw. The texture must be bound.</summary>
    public void Update()
    {
        foreach (var patch in m_texture.Patches)
        {
            fixed (byte* pixels = patch.Pixels.Span)
            {
                m_gl.TexSubImage2D(
                    TextureTarget.Texture2D, 0, patch.X, patch.Y, (uint)patch.Width, (uint)patch.Height,
                    m_format, PixelType.UnsignedByte, pixels);
            }
        }
        m_texture.ForgetPatches();
    }

    public void Read(int x, int y, int width, int height, Span<byte> pixels) =>
        m_renderer.ReadTexture(Handle, x, y, width, height, m_format, pixels);

    public void CopyTo(Texture target, int fromX, int fromY, int width, int height, int x, int y) =>
        m_renderer.CopyTexture(m_texture, fromX, fromY, width, height, m_format, target, x, y);

    public void Release() => m_renderer.Forget(m_texture, Handle);

    private void Set(TextureParameterName name, int value) => m_gl.TexParameter(TextureTarget.Texture2D, name, value);
}
