using System.Collections.Concurrent;
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Makes sprites of the drawings in a folder, each rasterised once for the size it is shown at.</summary>
public sealed class ArtLibrary : IDisposable
{
    /// <summary>New pages that are worth tidying: while the player rests, while they play, and where every frame waits anyway.</summary>
    private const int c_pagesAtRest = 1;
    private const int c_pagesInPlay = 8;
    private const int c_pagesOfRubbish = 4;

    private readonly string m_folder;
    private readonly ArtCache? m_cache;
    private readonly NineSlices m_slices;
    private readonly ConcurrentDictionary<string, VectorDrawing> m_drawings = [];
    private readonly ConcurrentDictionary<(ArtKey Key, float Scale), ArtBitmap> m_prepared = [];
    private readonly Dictionary<ArtKey, KnownSprite> m_sprites = [];
    private readonly HashSet<ArtKey> m_awaited = [];
    private readonly HashSet<ArtKey> m_failed = [];
    private AtlasPages m_pages = new();
    private float m_scaleAsked;
    private int m_pagesWhenTidy = int.MaxValue;
    private bool m_isUntidy;
    private bool m_isWatching;
    private bool m_hasMadeRoom;
    private int m_preparing;
    private int m_stillAwaited;
    private volatile bool m_isClosed;

    /// <summary>Finished bitmaps are kept in the cache folder, if there is one.</summary>
    public ArtLibrary(string folder, string? cacheFolder = null, float scale = 1)
    {
        m_folder = folder;
        m_cache = cacheFolder is null ? null : new ArtCache(cacheFolder);
        m_slices = new NineSlices(folder);
        Scale = m_scaleAsked = Step(scale);
    }

    /// <summary>All sprites have new pixels in new textures: whoever built a mesh from one builds it again.</summary>
    public event Action? Redrawn;

    /// <summary>What was awaited since the last time can be shown now, all of it together.</summary>
    public event Action? Arrived;

    /// <summary>
    /// Has drawings that nobody thought of before made on other threads, too: they are shown a moment later, and no frame
    /// waits for them. Otherwise a frame shows all that is on it.
    /// </summary>
    public bool DrawsAhead { get; set; }

    /// <summary>Pixels a canvas unit.</summary>
    public float Scale { get; private set; }

    internal int SpriteCount => m_sprites.Count;

    public bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>Width and height that a drawing was made with, in canvas units.</summary>
    public Vector2 SizeOf(string name) =>
        (m_drawings.TryGetValue(name, out var drawing) ? drawing : m_drawings.GetOrAdd(name, ReadDrawing)).Size;

    /// <summary>The sprite of a drawing; the same for the same request. Its pixels are made when it is first shown.</summary>
    public Sprite Get(string name, DrawingOptions? options = null, float detail = 1) =>
        Find(new ArtKey(name, detail, options?.Key ?? "")) ?? Add(new ArtRequest(name, options, detail));

    public Sprite Get(ArtRequest request) => Find(request.Key) ?? Add(request);

    /// <summary>
    /// Has it tidied when that disturbs nobody. Good after a great change, such as another district; happens by itself
    /// when there have come to be more pages.
    /// </summary>
    public void TidySoon() => m_isUntidy = true;

    /// <summary>Lets go of all that nobody holds any more and moves the other sprites together, which takes some frames' time.</summary>
    public void Tidy() => Tidy(static _ => true);

    private void Tidy(Func<Sprite, bool> isKept)
    {
        m_isUntidy = m_isWatching = false;
        m_drawings.Clear();
        ForgetPrepared();
        foreach (var known in m_sprites.Values)
            known.LetGo();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var living = new List<Sprite>();
        foreach (var (key, known) in m_sprites.ToArray())
        {
            if (known.Find() is not { } sprite)
                m_sprites.Remove(key);
            else if (sprite.IsDrawn && isKept(sprite))
                living.Add(sprite);
            else if (sprite.IsDrawn)
                sprite.PutAway();
        }
        var oldPages = m_pages;
        m_pages = new AtlasPages();
        m_pages.Move(living);
        m_pagesWhenTidy = m_pages.Count;
        Redrawn?.Invoke();
        oldPages.Destroy();
        NativeHeap.GiveBack();
    }

    /// <summary>The whole drawing as a picture, so many pixels wide, for the system outside the game.</summary>
    public Picture Draw(string name, int width)
    {
        var drawing = m_drawings.GetOrAdd(name, ReadDrawing);
        using var bitmap = Rasterise(drawing, width / drawing.Size.X, DrawingOptions.None, isTrimmed: false);
        var pixels = new byte[bitmap.Pixels.Length];
        Picture.CopyRowsUpwards(bitmap.Pixels.Span, pixels, bitmap.Width * 4);
        return new Picture(bitmap.Width, bitmap.Height, pixels);
    }

    /// <summary>Rasterises on other threads, so that getting these sprites costs next to nothing afterwards.</summary>
    public Task Prepare(IEnumerable<ArtRequest> requests) =>
        Prepare([.. requests.Where(request => !IsDrawn(request))], Scale);

    /// <summary>Suits all sprites to another window size. Until that is done the old pixels are shown.</summary>
    public async Task Rescale(float scale)
    {
        scale = Step(scale);
        if (scale == m_scaleAsked)
            return;
        m_scaleAsked = scale;
        await Repack(scale);
    }

    private Sprite? Find(ArtKey key) => m_sprites.TryGetValue(key, out var known) ? known.Find() : null;

    private Sprite Add(ArtRequest request)
    {
        var sprite = new Sprite(SizeOf(request.Name), m_slices.BorderOf(request.Name), sprite => Place(sprite, request), () => IsAtHand(request))
        {
            Name = request.Name
        };
        m_sprites[request.Key] = new KnownSprite(request, sprite);
        return sprite;
    }

    /// <summary>Called between two frames: while one is made, its picture still shows the old pages.</summary>
    internal void TidyIfDue(bool isDisturbing)
    {
        var isInPlay = DrawsAhead && isDisturbing;
        var worthwhile = isInPlay ? c_pagesInPlay : DrawsAhead ? c_pagesAtRest : c_pagesOfRubbish;
        var isDue = (m_isUntidy && !isInPlay) || m_pages.Count - m_pagesWhenTidy >= worthwhile;
        if (isDisturbing)
            m_isWatching = m_hasMadeRoom = false;
        if (!isDue)
            return;
        // Once a rest: pictures that come and go by themselves would have it tidied for ever.
        if (isInPlay || !DrawsAhead || m_hasMadeRoom)
        {
            Tidy();
        }
        else if (m_isWatching)
        {
            m_hasMadeRoom = true;
            Tidy(static sprite => sprite.IsSeen || !AtlasPages.IsLarge(sprite));
        }
        else
        {
            Watch();
        }
    }

    /// <summary>
    /// Has all that is on the screen look at its pictures again in the next frame. Large ones that nobody looks at, as
    /// those of closed tabs, needn't stay; small ones do, since cats are put together of them.
    /// </summary>
    private void Watch()
    {
        m_isWatching = true;
        foreach (var known in m_sprites.Values)
            known.Unsee();
        Redrawn?.Invoke();
    }

    private bool IsDrawn(ArtRequest request) =>
        m_sprites.TryGetValue(request.Key, out var known) && known.Find() is { IsDrawn: true };

    /// <summary>Whether showing it takes no time. If not, it will be so before long.</summary>
    private bool IsAtHand(ArtRequest request)
    {
        if (!DrawsAhead)
            return true;
        if (m_awaited.Contains(request.Key))
            return false;
        // Whoever shows one that failed tries again and hears why.
        if (m_prepared.ContainsKey((request.Key, Scale)) || m_failed.Contains(request.Key))
            return true;
        m_awaited.Add(request.Key);
        m_stillAwaited++;
        _ = Await(request);
        return false;
    }

    private async Task Await(ArtRequest request)
    {
        try
        {
            var scale = Scale;
            await Task.Run(() => PrepareOne(request, scale));
        }
        catch (Exception)
        {
            m_failed.Add(request.Key);
        }
        if (--m_stillAwaited > 0)
            return;
        m_awaited.Clear();
        Arrived?.Invoke();
    }

    private void Place(Sprite sprite, ArtRequest request)
    {
        using var bitmap = Take(request);
        var (texture, place) = m_pages.Add(bitmap);
        sprite.Replace(texture, place, bitmap.Padding);
        sprite.OpaqueRows = bitmap.FindOpaqueRows();
    }

    private async Task Repack(float scale)
    {
        await Prepare([.. m_sprites.Values.Select(known => known.Request).Where(IsDrawn)], scale);
        if (scale != m_scaleAsked)
            return;

        Scale = scale;
        var oldPages = m_pages;
        m_pages = new AtlasPages();
        foreach (var known in m_sprites.Values)
        {
            if (known.Find() is { IsDrawn: true } sprite)
                Place(sprite, known.Request);
        }
        Redrawn?.Invoke();
        oldPages.Destroy();
        ForgetPrepared();
        if (m_pagesWhenTidy != int.MaxValue)
            m_pagesWhenTidy = m_pages.Count;
    }

    /// <summary>
    /// Nothing is drawn ahead any more, and nothing written into the cache folder, once this returns. The textures go, too:
    /// otherwise the window would copy them back from the card when it closes.
    /// </summary>
    public void Dispose()
    {
        m_isClosed = true;
        SpinWait.SpinUntil(() => Volatile.Read(ref m_preparing) == 0);
        m_pages.Destroy();
    }

    /// <summary>Few steps, rounded up: a window dragged to any size must not fill the cache.</summary>
    private static float Step(float scale) => Math.Clamp(MathF.Ceiling(scale * 8 - 0.01f) / 8, 0.125f, 4);

    private Task Prepare(ArtRequest[] requests, float scale) => Task.Run(() => Parallel.ForEach(
        requests,
        new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount / 2, 1) },
        request => PrepareOne(request, scale)));

    private void PrepareOne(ArtRequest request, float scale)
    {
        Interlocked.Increment(ref m_preparing);
        try
        {
            if (!m_isClosed)
                m_prepared.GetOrAdd((request.Key, scale), _ => Rasterise(request, scale));
        }
        finally
        {
            Interlocked.Decrement(ref m_preparing);
        }
    }

    private void ForgetPrepared()
    {
        foreach (var key in m_prepared.Keys)
        {
            if (m_prepared.TryRemove(key, out var bitmap))
                bitmap.Dispose();
        }
    }

    private ArtBitmap Take(ArtRequest request) =>
        m_prepared.TryRemove((request.Key, Scale), out var bitmap) ? bitmap : Rasterise(request, Scale);

    private ArtBitmap Rasterise(ArtRequest request, float screenScale)
    {
        var drawing = m_drawings.GetOrAdd(request.Name, ReadDrawing);
        var isTrimmed = m_slices.BorderOf(request.Name) == Vector4.Zero;
        return Rasterise(drawing, screenScale * request.Detail, request.Options ?? DrawingOptions.None, isTrimmed);
    }

    private ArtBitmap Rasterise(VectorDrawing drawing, float scale, DrawingOptions options, bool isTrimmed)
    {
        var key = FormattableString.Invariant($"{drawing.Digest} {scale} {isTrimmed} {options.Key}");
        if (m_cache?.Read(key) is { } finished)
            return finished;
        var bitmap = ArtBitmap.Draw(drawing, scale, options, isTrimmed);
        m_cache?.Write(key, bitmap);
        return bitmap;
    }

    private VectorDrawing ReadDrawing(string name) => new(File.ReadAllBytes(PathOf(name)));

    private string PathOf(string name) => Path.Combine(m_folder, $"{name}.svg");
}
