using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>A drawing turned into pixels, without the empty rows and columns around it.</summary>
/// <param name="Size">Width and height of the drawing, empty edges included, in its own units.</param>
/// <param name="Padding">What was cut off at the left, bottom, right and top, in the same units.</param>
/// <param name="Width">Columns kept.</param>
/// <param name="Height">Rows kept.</param>
/// <param name="Pixels">Premultiplied, lowest row first.</param>
internal sealed record ArtBitmap(Vector2 Size, Vector4 Padding, int Width, int Height, PixelBlock Pixels) : IDisposable
{
    public static unsafe ArtBitmap Draw(VectorDrawing drawing, float scale, DrawingOptions options, bool isTrimmed)
    {
        var width = Math.Max((int)MathF.Round(drawing.Size.X * scale), 1);
        var height = Math.Max((int)MathF.Round(drawing.Size.Y * scale), 1);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new PixelBlock(info.BytesSize);
        fixed (byte* start = pixels.Span)
        {
            using var surface = SKSurface.Create(info, (nint)start, info.RowBytes);
            surface.Canvas.Translate(0, height);
            surface.Canvas.Scale(1, -1);
            drawing.Draw(surface.Canvas, width, height, options);
        }
        var whole = new ArtBitmap(drawing.Size, default, width, height, pixels);
        if (!isTrimmed)
            return whole;
        using (whole)
            return whole.Trim();
    }

    public void Dispose() => Pixels.Dispose();

    /// <summary>The opaque rows round the middle one, as shares of the height; none for most drawings.</summary>
    public (float Low, float High) FindOpaqueRows()
    {
        var (low, high) = (Height / 2, Height / 2);
        while (high < Height && IsOpaque(high))
            high++;
        while (low > 0 && high > Height / 2 && IsOpaque(low - 1))
            low--;
        // The outermost rows blend with their neighbours.
        return high - low > 2 ? ((low + 1f) / Height, (high - 1f) / Height) : default;
    }

    private bool IsOpaque(int row)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(Pixels.Span.Slice(row * Width * 4, Width * 4));
        return !pixels.ContainsAnyInRange(0u, 0xFEFFFFFFu);
    }

    private ArtBitmap Trim()
    {
        var (left, right, bottom, top) = (Width, 0, Height, 0);
        for (var y = 0; y < Height; y++)
        {
            var row = Pixels.Span.Slice(y * Width * 4, Width * 4);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            left = Math.Min(left, first / 4);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4 + 1);
            bottom = Math.Min(bottom, y);
            top = y + 1;
        }
        if (top == 0)
            (left, right, bottom, top) = (0, 1, 0, 1);

        // An empty pixel all around keeps the edges smooth when the sprite is turned.
        (left, bottom) = (Math.Max(left - 1, 0), Math.Max(bottom - 1, 0));
        (right, top) = (Math.Min(right + 1, Width), Math.Min(top + 1, Height));
        var (width, height) = (right - left, top - bottom);
        var pixels = new PixelBlock(width * height * 4);
        new TexturePatch(0, 0, Width, Height, Pixels).CopyTo(left, bottom, width, height, pixels.Span, 4);
        var unit = Size / new Vector2(Width, Height);
        return new ArtBitmap(
            Size, new Vector4(left * unit.X, bottom * unit.Y, (Width - right) * unit.X, (Height - top) * unit.Y),
            width, height, pixels);
    }
}
