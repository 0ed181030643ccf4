namespace CrumbClub.Engine;

/// <summary>New pixels for a part of a texture.</summary>
internal readonly record struct TexturePatch(int X, int Y, int Width, int Height, PixelBlock Pixels)
{
    /// <summary>Copies what this patch and the asked part have in common.</summary>
    public void CopyTo(int x, int y, int width, int height, Span<byte> target, int bytesPerPixel)
    {
        var left = Math.Max(x, X);
        var count = Math.Min(x + width, X + Width) - left;
        if (count <= 0)
            return;
        for (var row = Math.Max(y, Y); row < Math.Min(y + height, Y + Height); row++)
        {
            Pixels.Span.Slice(((row - Y) * Width + left - X) * bytesPerPixel, count * bytesPerPixel)
                .CopyTo(target[(((row - y) * width + left - x) * bytesPerPixel)..]);
        }
        GC.KeepAlive(Pixels);
    }
}
