using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace CrumbClub.Engine;

/// <summary>Draws lists through OpenGL 3.3: into the window, letterboxed, or into a texture.</summary>
public sealed unsafe class Renderer : IDisposable
{
    private readonly GL m_gl;
    private readonly CardBuffers m_buffers;
    private readonly CardState m_state;
    private readonly HiddenParts m_hidden = new();
    private readonly Dictionary<(Shader, string, bool), CardProgram> m_programs = [];
    private readonly HashSet<Texture> m_textures = [];
    private readonly uint m_textureFrame;
    private readonly uint m_exactSampler;
    private uint m_boundTexture;

    /// <summary>The context that the loader speaks for must be current, and stay so.</summary>
    public Renderer(Func<string, nint> loader)
    {
        m_gl = GL.GetApi(loader);
        m_buffers = new CardBuffers(m_gl);
        m_state = new CardState(m_gl);
        m_textureFrame = m_gl.GenFramebuffer();
        m_exactSampler = m_gl.GenSampler();
        m_gl.SamplerParameter(m_exactSampler, SamplerParameterI.MinFilter, (int)GLEnum.Nearest);
        m_gl.SamplerParameter(m_exactSampler, SamplerParameterI.MagFilter, (int)GLEnum.Nearest);
        m_gl.SamplerParameter(m_exactSampler, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        m_gl.SamplerParameter(m_exactSampler, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
        m_gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        m_gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    /// <summary>Draws calls made for the last list.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Draws the canvas into the window; what the canvas leaves free takes the margin's colour.</summary>
    public void Draw(DrawList list, in CanvasFit fit, Colour background, Colour margin)
    {
        m_state.Reset();
        if (fit.Area != new Rect(0, 0, fit.Width, fit.Height))
        {
            m_state.Scissors(0, 0, fit.Width, fit.Height);
            Clear(margin);
        }
        Draw(list, CanvasFit.Canvas, fit.Area, background);
    }

    /// <summary>Draws a part of the world over a whole texture, on clear ground.</summary>
    public void Draw(DrawList list, Rect part, Texture target)
    {
        var handle = Bind(target, 0);
        var stencil = m_gl.GenRenderbuffer();
        m_gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, stencil);
        m_gl.RenderbufferStorage(
            RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)target.Width, (uint)target.Height);
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_textureFrame);
        m_gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer,
            stencil);
        Attach(handle);

        m_state.Reset();
        Draw(list, part, new Rect(0, 0, target.Width, target.Height), Colour.Clear);

        m_gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, 0);
        Attach(0);
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_gl.DeleteRenderbuffer(stencil);
    }

    /// <summary>What the window shows now, or a part of it counted from its lower left corner. Call it before the swap.</summary>
    public Picture Capture(int x, int y, int width, int height)
    {
        var rows = new byte[width * height * 4];
        fixed (byte* start = rows)
            m_gl.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        var pixels = new byte[rows.Length];
        Picture.CopyRowsUpwards(rows, pixels, width * 4);
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return new Picture(width, height, pixels);
    }

    /// <summary>Waits until everything is drawn. Off screen this takes the place of showing the picture.</summary>
    public void Finish() => m_gl.Finish();

    /// <summary>Textures outlive the renderer: each takes its pixels back and can be drawn by another.</summary>
    public void Dispose()
    {
        foreach (var texture in m_textures)
        {
            var pixels = texture.Read(0, 0, texture.Width, texture.Height);
            texture.Card = null;
            texture.Patches.Clear();
            texture.Write(0, 0, texture.Width, texture.Height, pixels);
        }
        m_textures.Clear();
        m_gl.Dispose();
    }

    internal void ReadTexture(uint texture, int x, int y, int width, int height, PixelFormat format, Span<byte> pixels)
    {
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_textureFrame);
        Attach(texture);
        fixed (byte* start = pixels)
            m_gl.ReadPixels(x, y, (uint)width, (uint)height, format, PixelType.UnsignedByte, start);
        Attach(0);
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>By way of the memory: without a graphics card, that takes a quarter of the time of a copy on the card.</summary>
    internal void CopyTexture(
        Texture source, int fromX, int fromY, int width, int height, PixelFormat format, Texture target, int x, int y)
    {
        var length = width * height * source.BytesPerPixel;
        var pixels = NativeMemory.Alloc((nuint)length);
        ReadTexture(Bind(source, 0), fromX, fromY, width, height, format, new Span<byte>(pixels, length));
        Bind(target, 0);
        m_gl.TexSubImage2D(
            TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, format, PixelType.UnsignedByte, pixels);
        NativeMemory.Free(pixels);
    }

    internal void Forget(Texture texture, uint handle)
    {
        if (m_textures.Remove(texture))
            m_gl.DeleteTexture(handle);
        m_boundTexture = 0;
    }

    private static (int X, int Y, int Width, int Height) Pixels(Rect area) =>
        ((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);

    /// <summary>A texture that stays attached keeps its memory even when it is deleted; 0 lets go of it.</summary>
    private void Attach(uint texture) => m_gl.FramebufferTexture2D(
        FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

    private void Draw(DrawList list, Rect part, Rect area, Colour background)
    {
        var (x, y, width, height) = Pixels(area);
        m_gl.Viewport(x, y, (uint)width, (uint)height);
        m_state.Scissors(x, y, width, height);
        Clear(background);

        var toScreen = Matrix3x2.CreateTranslation(-part.Centre) * Matrix3x2.CreateScale(new Vector2(2) / part.Size);
        m_buffers.Fill(list.Vertices, list.Indices);
        m_boundTexture = 0;
        DrawCalls = 0;
        Material? material = null;
        CardProgram? program = null;
        Matrix3x2 view = default;
        var wasPlain = false;
        var strips = m_hidden.Find(list.Commands, part);
        for (var i = 0; i < strips.Length; i++)
        {
            ref readonly var command = ref list.Commands[i];
            // Pixels that are hidden only in part are drawn.
            var low = MathF.Floor((strips[i].Low - part.Y) / part.Height * area.Height + 0.001f);
            var high = MathF.Ceiling((strips[i].High - part.Y) / part.Height * area.Height - 0.001f);
            if (!Clip(command, toScreen, area, new Rect(area.X, area.Y + low, area.Width, high - low)))
                continue;
            var isPlain = ReferenceEquals(command.Texture, Texture.White);
            if (!ReferenceEquals(material, command.Material) || view != command.View || wasPlain != isPlain)
            {
                (material, view, wasPlain) = (command.Material, command.View, isPlain);
                program = Program(material, isPlain);
                program.Use(view * toScreen);
                m_state.Stencil(material.Stencil);
                program.Send(material);
                foreach (var (name, unit) in program.Textures)
                    Bind(material.GetTexture(name) ?? Texture.White, unit);
            }
            Bind(command.Texture, 0);
            m_gl.BindSampler(0, !isPlain && PixelMatch.IsExact(list, command, toScreen, area.Size) ? m_exactSampler : 0);
            m_gl.DrawElements(
                PrimitiveType.Triangles, (uint)command.IndexCount, DrawElementsType.UnsignedInt,
                (void*)(command.FirstIndex * sizeof(int)));
            DrawCalls++;
        }
    }

    /// <summary>False when nothing of the draw can be seen.</summary>
    private bool Clip(in DrawCommand command, in Matrix3x2 toScreen, Rect area, Rect open)
    {
        if (command.Clip is { } clip)
        {
            var matrix = command.View * toScreen;
            var a = Vector2.Transform(clip.Min, matrix);
            var b = Vector2.Transform(clip.Max, matrix);
            var low = area.Min + (Vector2.Min(a, b) + Vector2.One) / 2 * area.Size;
            var high = area.Min + (Vector2.Max(a, b) + Vector2.One) / 2 * area.Size;
            open = open.Intersect(Rect.FromCorners(Round(low), Round(high)));
        }
        var (x, y, width, height) = Pixels(open);
        if (width <= 0 || height <= 0)
            return false;
        m_state.Scissors(x, y, width, height);
        return true;
    }

    private static Vector2 Round(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));

    private void Clear(Colour colour)
    {
        m_gl.ClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
        m_gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.StencilBufferBit);
    }

    /// <summary>Plain colour has a program of its own: without a graphics card, reading a texture is most of the work.</summary>
    private CardProgram Program(Material material, bool isPlain)
    {
        var key = (material.Shader, material.Variant, isPlain);
        if (!m_programs.TryGetValue(key, out var program))
        {
            var keywords = isPlain ? $"{material.Variant} {ShaderCode.Plain}" : material.Variant;
            m_programs.Add(key, program = new CardProgram(m_gl, material.Shader, keywords));
        }
        return program;
    }

    private uint Bind(Texture texture, int unit)
    {
        if (texture.IsDestroyed)
            texture = Texture.White;
        if (texture.Card is not CardTexture card)
        {
            m_gl.ActiveTexture(TextureUnit.Texture0 + unit);
            texture.Card = card = new CardTexture(this, m_gl, texture);
            m_textures.Add(texture);
            m_boundTexture = 0;
        }
        if (unit != 0 || m_boundTexture != card.Handle || texture.Patches.Count > 0)
        {
            m_gl.ActiveTexture(TextureUnit.Texture0 + unit);
            m_gl.BindTexture(TextureTarget.Texture2D, card.Handle);
            card.Update();
            if (unit == 0)
                m_boundTexture = card.Handle;
        }
        return card.Handle;
    }
}
