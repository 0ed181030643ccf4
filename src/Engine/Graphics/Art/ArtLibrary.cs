using System.Collections.Concurrent;
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Makes sprites of the drawings in a folder, each rasterised once for the size it is shown at.</summary>
public sealed partial class ArtLibrary : IDisposable
{
    /// <summary>Pixels that a frame has time to write to a page and upload, or to copy between pages.</summary>
    private const int c_pixelsAFrame = 1 << 19;

    /// <summary>Pictures are drawn by half of the processors: the others are busy with the frame that asked for them.</summary>
    private static readonly TaskScheduler s_drawers =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(Environment.ProcessorCount / 2, 1)).ConcurrentScheduler;

    private readonly string m_folder;
    private readonly ArtCache? m_cache;
    private readonly NineSlices m_slices;
    private readonly ConcurrentDictionary<string, VectorDrawing> m_drawings = [];
    private readonly ConcurrentDictionary<(ArtKey Key, float Scale), PageBitmap> m_prepared = [];
    private readonly Dictionary<ArtKey, KnownSprite> m_sprites = [];
    private readonly HashSet<ArtKey> m_awaited = [];
    private readonly Queue<ArtRequest> m_arriving = [];
    private readonly HashSet<ArtKey> m_failed = [];
    private AtlasPages m_pages = new();
    private Texture? m_unsent;
    private float m_scaleAsked;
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

    /// <summary>Raised when sprites have moved to new textures, so that meshes made from them must be rebuilt.</summary>
    public event Action? Redrawn;

    /// <summary>Raised when the last of the awaited sprites is ready, so that all of them appear together.</summary>
    public event Action? Arrived;

    /// <summary>Raised when a texture has new pixels, so that it can be allocated on the card and uploaded before it is drawn.</summary>
    public event Action<Texture>? Filled;

    /// <summary>
    /// Whether drawings that were not prepared are rasterised on other threads, too: they appear a moment later, and no
    /// frame waits for them. Otherwise they are rasterised within the frame that first shows them.
    /// </summary>
    public bool DrawsAhead { get; set; }

    /// <summary>Pixels a canvas unit.</summary>
    public float Scale { get; private set; }

    /// <summary>Whether there are drawings in the making that somebody waits for.</summary>
    public bool IsDrawing => Volatile.Read(ref m_preparing) > 0 || m_awaited.Count > 0;

    internal int SpriteCount => m_sprites.Count;

    public bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>Width and height that a drawing was made with, in canvas units.</summary>
    public Vector2 SizeOf(string name) =>
        (m_drawings.TryGetValue(name, out var drawing) ? drawing : m_drawings.GetOrAdd(name, ReadDrawing)).Size;

    /// <summary>The sprite of a drawing; the same for the same request. Its pixels are made when it is first shown.</summary>
    public Sprite Get(string name, DrawingOptions? options = null, float detail = 1) =>
        Find(new ArtKey(name, detail, options?.Key ?? "")) ?? Add(new ArtRequest(name, options, detail));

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

    private bool IsDrawn(ArtRequest request) =>
        m_sprites.TryGetValue(request.Key, out var known) && known.Find() is { IsDrawn: true };

    /// <summary>Whether the sprite can be shown without rasterising it now. If not, another thread starts on that.</summary>
    private bool IsAtHand(ArtRequest request)
    {
        if (!DrawsAhead)
            return true;
        if (m_awaited.Contains(request.Key))
            return false;
        // A drawing that failed counts as ready: showing it tries again and throws the exception.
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
            await Task.Factory.StartNew(() => PrepareOne(request, scale), default, TaskCreationOptions.DenyChildAttach, s_drawers);
            m_arriving.Enqueue(request);
        }
        catch (Exception)
        {
            m_failed.Add(request.Key);
        }
        m_stillAwaited--;
    }

    /// <summary>
    /// Uploads what was awaited to its pages, a few pictures a frame, and shows all of it after the last. Returns how many
    /// pixels the frame still has time for.
    /// </summary>
    private int UploadArrived()
    {
        var left = c_pixelsAFrame;
        while (left > 0 && (m_unsent ??= PlaceNext()) is { } texture)
        {
            var isNew = texture.Card is null;
            if (isNew && left < c_pixelsAFrame)
                return 0;
            left -= isNew ? texture.Width * texture.Height : texture.Patches.Sum(static patch => patch.Width * patch.Height);
            Filled?.Invoke(texture);
            // At first the card only makes room for a page, which takes a frame of its own.
            if (!isNew || texture.Card is null)
                m_unsent = null;
        }
        if (m_awaited.Count > 0 && m_stillAwaited == 0 && m_arriving.Count == 0 && m_unsent is null)
        {
            m_awaited.Clear();
            Arrived?.Invoke();
        }
        return left;
    }

    /// <summary>Returns the page that the next picture has come to, or null if none is waiting.</summary>
    private Texture? PlaceNext()
    {
        while (m_arriving.TryDequeue(out var request))
        {
            if (Find(request.Key) is { IsDrawn: false } sprite)
                return sprite.Texture;
        }
        return null;
    }

    private void Place(Sprite sprite, ArtRequest request)
    {
        var bitmap = Take(request);
        var (texture, place) = m_pages.Add(bitmap);
        sprite.Replace(texture, place, bitmap.Padding);
        sprite.OpaqueRows = bitmap.OpaqueRows;
    }

    private async Task Repack(float scale)
    {
        await Prepare([.. m_sprites.Values.Select(known => known.Request).Where(IsDrawn)], scale);
        if (scale != m_scaleAsked)
            return;

        FinishTidying();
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
        ReleasePrepared();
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
        m_oldPages?.Destroy();
        m_pages.Destroy();
    }

    /// <summary>Few steps, rounded up: a window dragged to any size must not fill the cache.</summary>
    private static float Step(float scale) => Math.Clamp(MathF.Ceiling(scale * 8 - 0.01f) / 8, 0.125f, 4);

    private Task Prepare(ArtRequest[] requests, float scale)
    {
        Interlocked.Increment(ref m_preparing);
        return Task.Run(() =>
        {
            try
            {
                var options = new ParallelOptions { TaskScheduler = s_drawers };
                Parallel.ForEach(requests, options, request => PrepareOne(request, scale));
            }
            finally
            {
                Interlocked.Decrement(ref m_preparing);
            }
        });
    }

    private void PrepareOne(ArtRequest request, float scale)
    {
        Interlocked.Increment(ref m_preparing);
        try
        {
            if (!m_isClosed)
                m_prepared.GetOrAdd((request.Key, scale), _ => new PageBitmap(Rasterise(request, scale)));
        }
        finally
        {
            Interlocked.Decrement(ref m_preparing);
        }
    }

    private void ReleasePrepared()
    {
        foreach (var key in m_prepared.Keys)
        {
            if (m_prepared.TryRemove(key, out var bitmap))
                bitmap.Dispose();
        }
    }

    private PageBitmap Take(ArtRequest request) =>
        m_prepared.TryRemove((request.Key, Scale), out var bitmap) ? bitmap : new PageBitmap(Rasterise(request, Scale));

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
