using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>Pixels in memory, top row first, four bytes each: what a screenshot holds.</summary>
public sealed class Picture
{
    private readonly byte[] m_pixels;

    public Picture(int width, int height, byte[] pixels)
    {
        if (pixels.Length != width * height * 4)
            throw new ArgumentException("the pixels don't fill the picture", nameof(pixels));
        Width = width;
        Height = height;
        m_pixels = pixels;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Four bytes a pixel, premultiplied.</summary>
    public ReadOnlySpan<byte> Pixels => m_pixels;

    public Colour32 this[int x, int y]
    {
        get
        {
            if ((uint)x >= (uint)Width || (uint)y >= (uint)Height)
                throw new ArgumentOutOfRangeException(nameof(x), $"{x}, {y} is outside the picture");
            var pixel = m_pixels.AsSpan((y * Width + x) * 4, 4);
            return new Colour32(pixel[0], pixel[1], pixel[2], pixel[3]);
        }
    }

    public static Picture Load(string path)
    {
        using var codec = SKCodec.Create(path) ?? throw new InvalidDataException($"{Path.GetFileName(path)} is no picture");
        var info = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        using var bitmap = SKBitmap.Decode(codec, info);
        return new Picture(bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    public void SavePng(string path)
    {
        using var file = File.Create(path);
        SavePng(file);
    }

    public byte[] ToPng()
    {
        using var stream = new MemoryStream();
        SavePng(stream);
        return stream.ToArray();
    }

    public unsafe void SavePng(Stream stream)
    {
        fixed (byte* pixels = m_pixels)
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var pixmap = new SKPixmap(info, (nint)pixels);
            using var data = pixmap.Encode(SKEncodedImageFormat.Png, 100)
                ?? throw new IOException("The picture can't be written as PNG");
            data.SaveTo(stream);
        }
    }

    /// <summary>A texture's pixels, wherever they are.</summary>
    public static Picture Of(Texture texture)
    {
        var pixels = new byte[texture.Width * texture.Height * 4];
        CopyRowsUpwards(texture.Read(0, 0, texture.Width, texture.Height), pixels, texture.Width * 4);
        return new Picture(texture.Width, texture.Height, pixels);
    }

    /// <summary>A new texture with these pixels.</summary>
    public Texture ToTexture()
    {
        var pixels = new PixelBlock(m_pixels.Length);
        CopyRowsUpwards(m_pixels, pixels.Span, Width * 4);
        var texture = new Texture(Width, Height);
        texture.Write(0, 0, Width, Height, pixels);
        return texture;
    }

    internal static void CopyRowsUpwards(ReadOnlySpan<byte> source, Span<byte> target, int rowLength)
    {
        for (var from = 0; from < source.Length; from += rowLength)
            source.Slice(from, rowLength).CopyTo(target[(source.Length - rowLength - from)..]);
    }
}
