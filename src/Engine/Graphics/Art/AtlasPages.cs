namespace CrumbClub.Engine;

/// <summary>Puts many bitmaps into few textures, so that they are drawn in few steps.</summary>
internal sealed class AtlasPages
{
    private const int c_side = 2048;

    /// <summary>
    /// Small pictures have pages of their own: a crowd of small things is drawn in one go only if all share a texture.
    /// </summary>
    private const int c_large = 320;

    /// <summary>Pages for large pictures are lower, since the last one is seldom full.</summary>
    private const int c_heightForLarge = c_side / 2;

    private readonly List<(Texture Texture, ShelfPacker Packer, bool IsForLarge)> m_pages = [];
    private readonly List<Texture> m_textures = [];

    public int Count => m_textures.Count;

    /// <summary>Returns the texture and the bitmap's place in it.</summary>
    public (Texture Texture, Rect Place) Add(ArtBitmap bitmap)
    {
        // Neighbours shine in at the edges unless each bitmap's outermost pixels are repeated around it.
        var (width, height) = (bitmap.Width + 2, bitmap.Height + 2);
        if (width > c_side || height > c_heightForLarge)
        {
            var own = new Texture(bitmap.Width, bitmap.Height);
            m_textures.Add(own);
            own.Write(0, 0, bitmap.Width, bitmap.Height, bitmap.Pixels);
            return (own, new Rect(0, 0, bitmap.Width, bitmap.Height));
        }
        var (texture, x, y) = FindRoom(width, height);
        texture.Write(x, y, width, height, Frame(bitmap));
        return (texture, new Rect(x + 1, y + 1, bitmap.Width, bitmap.Height));
    }

    public void Destroy()
    {
        foreach (var texture in m_textures)
            texture.Destroy();
    }

    private static byte[] Frame(ArtBitmap bitmap)
    {
        var (width, height) = (bitmap.Width + 2, bitmap.Height + 2);
        var framed = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
        {
            var row = Math.Clamp(y - 1, 0, bitmap.Height - 1);
            var source = bitmap.Pixels.AsSpan(row * bitmap.Width * 4, bitmap.Width * 4);
            var target = framed.AsSpan(y * width * 4, width * 4);
            source[..4].CopyTo(target);
            source.CopyTo(target[4..]);
            source[^4..].CopyTo(target[^4..]);
        }
        return framed;
    }

    private (Texture Texture, int X, int Y) FindRoom(int width, int height)
    {
        var isLarge = Math.Max(width, height) > c_large;
        foreach (var (texture, packer, isForLarge) in m_pages)
        {
            if (isForLarge == isLarge && packer.TryPlace(width, height, out var x, out var y))
                return (texture, x, y);
        }
        var pageHeight = isLarge ? c_heightForLarge : c_side;
        var page = (Texture: new Texture(c_side, pageHeight), Packer: new ShelfPacker(c_side, pageHeight), isLarge);
        m_pages.Add(page);
        m_textures.Add(page.Texture);
        page.Packer.TryPlace(width, height, out var left, out var low);
        return (page.Texture, left, low);
    }
}
