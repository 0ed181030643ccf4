namespace CrumbClub.Engine;

/// <summary>Puts many bitmaps into few textures, so that they are drawn in few steps.</summary>
internal sealed class AtlasPages
{
    private const int c_width = 2048;
    private const int c_greatestHeight = 2048;

    /// <summary>
    /// Small pictures have pages of their own: a crowd of small things is drawn in one go only if all share a texture.
    /// </summary>
    private const int c_large = 320;

    /// <summary>Pages are low, since the last one is seldom full; only the first of small pictures holds a crowd.</summary>
    private const int c_height = 512;

    /// <summary>What sprites that were moved together leave free: room for a few large ones, or for the whole crowd.</summary>
    private const int c_spareForLarge = 192;
    private const int c_spareForSmall = 640;

    private readonly List<(Texture Texture, PagePacker Packer, bool IsForLarge)> m_pages = [];

    public int Count => m_pages.Count;

    /// <summary>Returns the texture and the bitmap's place in it.</summary>
    public (Texture Texture, Rect Place) Add(ArtBitmap bitmap)
    {
        // Neighbours shine in at the edges unless each bitmap's outermost pixels are repeated around it.
        var (width, height) = (bitmap.Width + 2, bitmap.Height + 2);
        var (texture, x, y) = FindRoom(width, height);
        texture.Write(x, y, width, height, Frame(bitmap));
        return (texture, new Rect(x + 1, y + 1, bitmap.Width, bitmap.Height));
    }

    /// <summary>Takes sprites over from other pages, all at once and therefore with hardly a gap.</summary>
    public void Move(IReadOnlyCollection<Sprite> sprites)
    {
        foreach (var group in sprites.OrderByDescending(static sprite => sprite.TextureRect.Height).GroupBy(IsLarge))
        {
            var waiting = group.ToList();
            var width = Math.Max(c_width, waiting.Max(static sprite => (int)sprite.TextureRect.Width + 2));
            var height = Math.Max(c_greatestHeight, (int)waiting[0].TextureRect.Height + 2);
            while (waiting.Count > 0)
                waiting = Move(waiting, new PagePacker(width, height), width, group.Key);
        }
    }

    public void Destroy()
    {
        foreach (var (texture, _, _) in m_pages)
            texture.Destroy();
    }

    public static bool IsLarge(Sprite sprite) => IsLarge((int)sprite.TextureRect.Width + 2, (int)sprite.TextureRect.Height + 2);

    private static bool IsLarge(int width, int height) => Math.Max(width, height) > c_large;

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

    /// <summary>Fills one page, which is no higher than it must be. Returns the sprites that found no room.</summary>
    private List<Sprite> Move(List<Sprite> sprites, PagePacker packer, int width, bool isForLarge)
    {
        var (placed, left) = (new List<(Sprite Sprite, int X, int Y)>(), new List<Sprite>());
        foreach (var sprite in sprites)
        {
            if (packer.TryPlace((int)sprite.TextureRect.Width + 2, (int)sprite.TextureRect.Height + 2, out var x, out var y))
                placed.Add((sprite, x, y));
            else
                left.Add(sprite);
        }
        packer.Height = Math.Min(packer.Top + (isForLarge ? c_spareForLarge : c_spareForSmall), packer.Height);
        var texture = new Texture(width, packer.Height);
        m_pages.Add((texture, packer, isForLarge));
        foreach (var (sprite, x, y) in placed)
        {
            var place = sprite.TextureRect;
            texture.Copy(sprite.Texture, (int)place.X - 1, (int)place.Y - 1, (int)place.Width + 2, (int)place.Height + 2, x, y);
            sprite.Replace(texture, place with { X = x + 1, Y = y + 1 }, sprite.Padding);
        }
        return left;
    }

    private (Texture Texture, int X, int Y) FindRoom(int width, int height)
    {
        var isLarge = IsLarge(width, height);
        foreach (var (texture, packer, isForLarge) in m_pages)
        {
            if (isForLarge == isLarge && packer.TryPlace(width, height, out var x, out var y))
                return (texture, x, y);
        }
        var isFirstForSmall = !isLarge && !m_pages.Exists(static page => !page.IsForLarge);
        var (pageWidth, pageHeight) = (c_width, isFirstForSmall ? c_greatestHeight : c_height);
        if (width > pageWidth || height > pageHeight)
            (pageWidth, pageHeight) = (width, height);
        var page = (Texture: new Texture(pageWidth, pageHeight), Packer: new PagePacker(pageWidth, pageHeight), isLarge);
        m_pages.Add(page);
        page.Packer.TryPlace(width, height, out var left, out var low);
        return (page.Texture, left, low);
    }
}
