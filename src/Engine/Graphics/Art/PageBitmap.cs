using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A rasterised drawing made ready for its page, so that putting it there takes no time.</summary>
internal sealed class PageBitmap : IDisposable
{
    /// <summary>Takes the bitmap over.</summary>
    public PageBitmap(ArtBitmap bitmap)
    {
        using var taken = bitmap;
        (Width, Height, Padding) = (bitmap.Width, bitmap.Height, bitmap.Padding);
        OpaqueRows = bitmap.FindOpaqueRows();
        Framed = Frame(bitmap);
    }

    public int Width { get; }

    public int Height { get; }

    public Vector4 Padding { get; }

    public (float Low, float High) OpaqueRows { get; }

    /// <summary>
    /// The pixels with the outermost ones repeated at each edge: otherwise filtering would blend in neighbours on the page.
    /// </summary>
    public PixelBlock Framed { get; }

    public void Dispose() => Framed.Dispose();

    private static PixelBlock Frame(ArtBitmap bitmap)
    {
        var (width, height) = (bitmap.Width + 2, bitmap.Height + 2);
        var framed = new PixelBlock(width * height * 4);
        for (var y = 0; y < height; y++)
        {
            var row = Math.Clamp(y - 1, 0, bitmap.Height - 1);
            var source = bitmap.Pixels.Span.Slice(row * bitmap.Width * 4, bitmap.Width * 4);
            var target = framed.Span.Slice(y * width * 4, width * 4);
            source[..4].CopyTo(target);
            source.CopyTo(target[4..]);
            source[^4..].CopyTo(target[^4..]);
        }
        return framed;
    }
}
