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

    /// <summary>Pages are low, since the last one is seldom full. Only the first one for small pictures has the greatest height.</summary>
    private const int c_height = 512;

    /// <summary>For pages made by a defragmentation: rows left free, and the least height for small pictures, as many may follow.</summary>
    private const int c_spare = 192;
    private const int c_heightForCrowd = 1216;

    private readonly List<(Texture Texture, PagePacker Packer, bool IsForLarge)> m_pages = [];

    public int Count => m_pages.Count;

    public IEnumerable<Texture> Textures => m_pages.Select(static page => page.Texture);

    /// <summary>Takes the bitmap's pixels over. Returns the texture and their place in it.</summary>
    public (Texture Texture, Rect Place) Add(PageBitmap bitmap)
    {
        var (width, height) = (bitmap.Width + 2, bitmap.Height + 2);
        var (texture, x, y) = FindRoom(width, height);
        texture.Write(x, y, width, height, bitmap.Framed);
        return (texture, new Rect(x + 1, y + 1, bitmap.Width, bitmap.Height));
    }

    /// <summary>
    /// Takes sprites over from other pages, with hardly a gap. Each step copies some pixels and tells how many; all sprites
    /// change over together after the last, so that no picture is made half from the old pages.
    /// </summary>
    public IEnumerable<int> Move(IReadOnlyCollection<Sprite> sprites)
    {
        var moved = new List<(Sprite Sprite, Texture Texture, Rect Place)>();
        // Small pictures first, so that new ones find room on their page meanwhile.
        foreach (var group in sprites.OrderByDescending(static sprite => sprite.TextureRect.Height).GroupBy(IsLarge).OrderBy(static group => group.Key))
        {
            var waiting = group.ToList();
            var widest = Math.Max(c_width, waiting.Max(static sprite => (int)sprite.TextureRect.Width + 2));
            while (waiting.Count > 0)
            {
                // A frame has only time to allocate a low page, or one that a single high picture fills. Small pictures
                // need a high page all the same, to share one texture.
                var highest = waiting[0].TextureRect;
                var (width, height) = (widest, group.Key ? c_height : c_greatestHeight);
                if (highest.Height + 2 > height)
                    (width, height) = ((int)highest.Width + 2, (int)highest.Height + 2);
                var (texture, placed, left) = LayOut(waiting, new PagePacker(width, height), width, group.Key);
                // The card allocates the page with the first copy, which takes a frame of its own.
                var isNew = true;
                yield return width * texture.Height;
                foreach (var (sprite, x, y) in placed)
                {
                    var place = sprite.TextureRect;
                    var (across, up) = ((int)place.Width + 2, (int)place.Height + 2);
                    texture.Copy(sprite.Texture, (int)place.X - 1, (int)place.Y - 1, across, up, x, y);
                    moved.Add((sprite, texture, place with { X = x + 1, Y = y + 1 }));
                    yield return across * up + (isNew ? width * texture.Height : 0);
                    isNew = false;
                }
                waiting = left;
            }
        }
        foreach (var (sprite, texture, place) in moved)
            sprite.Replace(texture, place, sprite.Padding);
    }

    /// <summary>Moves the pages for small pictures, with all that is on them, to a new object.</summary>
    public AtlasPages TakeSmall()
    {
        var taken = new AtlasPages();
        taken.m_pages.AddRange(m_pages.Where(static page => !page.IsForLarge));
        m_pages.RemoveAll(static page => !page.IsForLarge);
        return taken;
    }

    public bool Has(Texture texture) => m_pages.Exists(page => page.Texture == texture);

    public void Destroy()
    {
        foreach (var (texture, _, _) in m_pages)
            texture.Destroy();
    }

    public static bool IsLarge(Sprite sprite) => IsLarge((int)sprite.TextureRect.Width + 2, (int)sprite.TextureRect.Height + 2);

    private static bool IsLarge(int width, int height) => Math.Max(width, height) > c_large;

    /// <summary>Plans one page, which is no higher than it must be. Some sprites may find no room.</summary>
    private (Texture Page, List<(Sprite Sprite, int X, int Y)> Placed, List<Sprite> Left) LayOut(
        List<Sprite> sprites, PagePacker packer, int width, bool isForLarge)
    {
        var (placed, left) = (new List<(Sprite Sprite, int X, int Y)>(), new List<Sprite>());
        foreach (var sprite in sprites)
        {
            if (packer.TryPlace((int)sprite.TextureRect.Width + 2, (int)sprite.TextureRect.Height + 2, out var x, out var y))
                placed.Add((sprite, x, y));
            else
                left.Add(sprite);
        }
        packer.Height = Math.Min(Math.Max(packer.Top + c_spare, isForLarge ? 0 : c_heightForCrowd), packer.Height);
        var texture = new Texture(width, packer.Height);
        m_pages.Add((texture, packer, isForLarge));
        return (texture, placed, left);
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
