namespace CrumbClub.Engine;

// Defragments the atlas: from time to time, the sprites that are still in use are copied together to fewer pages. During
// play that is spread over several frames.
public sealed partial class ArtLibrary
{
    /// <summary>How many new pages start a defragmentation: while the player is idle, during play, and without DrawsAhead.</summary>
    private const int c_pagesAtRest = 1;
    private const int c_pagesInPlay = 8;
    private const int c_pagesOfRubbish = 4;

    private int m_pagesWhenTidy = int.MaxValue;
    private bool m_isUntidy;
    private bool m_isWatching;
    private bool m_hasEvicted;
    private bool m_isDisturbed;
    private long? m_collectionsAsked;
    private AtlasPages? m_oldPages;
    private IEnumerator<int>? m_tidying;

    /// <summary>Changes whenever a full garbage collection has finished.</summary>
    private static long FullCollections =>
        GC.GetGCMemoryInfo(GCKind.Background).Index + GC.GetGCMemoryInfo(GCKind.FullBlocking).Index;

    /// <summary>
    /// Requests a defragmentation for when the player is next idle, for use after a great change such as another district.
    /// Without a request it starts once there are enough new pages.
    /// </summary>
    public void TidySoon() => m_isUntidy = true;

    /// <summary>Frees unused sprites and defragments the others at once, which takes as long as several frames.</summary>
    public void Tidy()
    {
        FinishTidying();
        StartTidying(static _ => true);
        FinishTidying();
    }

    /// <summary>Called between two frames only: the draw list of a frame in the making refers to the old pages.</summary>
    internal void Work(bool isDisturbing)
    {
        m_isDisturbed |= isDisturbing;
        // Sprites that are awaited come first; a frame has no time for both.
        var left = UploadArrived();
        if (m_tidying is not null)
            GoOnTidying(isDisturbing ? left / 2 : left);
        else if (m_collectionsAsked is { } before)
            TidyOnceCollected(before);
        else if (left == c_pixelsAFrame)
            TidyIfDue(isDisturbing);
    }

    private void TidyIfDue(bool isDisturbing)
    {
        var isInPlay = DrawsAhead && isDisturbing;
        var worthwhile = isInPlay ? c_pagesInPlay : DrawsAhead ? c_pagesAtRest : c_pagesOfRubbish;
        var isDue = (m_isUntidy && !isInPlay) || m_pages.Count - m_pagesWhenTidy >= worthwhile;
        if (isDisturbing)
            m_isWatching = m_hasEvicted = false;
        if (!isDue)
            return;
        if (!DrawsAhead)
        {
            Tidy();
        }
        else if (isInPlay)
        {
            AskForCollection();
        }
        else if (m_hasEvicted)
        {
            StartTidying(static _ => true);
        }
        else if (m_isWatching)
        {
            // Evicts unseen sprites only once while the player is idle: some come back by themselves, and it would never end.
            m_hasEvicted = true;
            StartTidying(static sprite => sprite.IsSeen || !AtlasPages.IsLarge(sprite));
        }
        else
        {
            Watch();
        }
    }

    /// <summary>
    /// Clears all seen marks and has everything on screen rebuilt, to learn which sprites are shown. Large ones that
    /// aren't, such as those of closed tabs, can be evicted. Small ones stay, since cats are composed of them.
    /// </summary>
    private void Watch()
    {
        m_isWatching = true;
        UnseeAll();
        Redrawn?.Invoke();
    }

    private void UnseeAll()
    {
        foreach (var known in m_sprites.Values)
            known.Unsee();
    }

    /// <summary>Collects garbage in the background, to find the sprites still in use: blocking would take two frames' time.</summary>
    private void AskForCollection()
    {
        Release();
        m_collectionsAsked = FullCollections;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
    }

    /// <summary>Moves large sprites only: one page for all small ones takes too long to make while somebody plays.</summary>
    private void TidyOnceCollected(long before)
    {
        if (FullCollections == before)
            return;
        m_isUntidy = true;
        MoveLiving(AtlasPages.IsLarge, m_pages.TakeSmall);
    }

    /// <summary>Collects garbage to find the sprites still in use; the copying begins with the next frame.</summary>
    private void StartTidying(Func<Sprite, bool> isKept)
    {
        m_isUntidy = false;
        Release();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        MoveLiving(isKept, static () => new AtlasPages());
    }

    private void Release()
    {
        m_isWatching = false;
        m_drawings.Clear();
        if (m_stillAwaited == 0 && m_arriving.Count == 0)
            ReleasePrepared();
        foreach (var known in m_sprites.Values)
            known.Release();
    }

    private void MoveLiving(Func<Sprite, bool> isKept, Func<AtlasPages> makePages)
    {
        m_collectionsAsked = null;
        var living = new List<Sprite>();
        foreach (var (key, known) in m_sprites.ToArray())
        {
            if (known.Find() is not { } sprite)
                m_sprites.Remove(key);
            else if (sprite.IsDrawn && isKept(sprite))
                living.Add(sprite);
        }
        UnseeAll();
        m_isDisturbed = false;
        m_oldPages = m_pages;
        m_pages = makePages();
        m_tidying = MoveTogether(living, m_oldPages).GetEnumerator();
        // Plans the first page, so that pictures that come meanwhile find room there.
        GoOnTidying(1);
    }

    private void GoOnTidying(int pixels)
    {
        while (pixels > 0 && m_tidying is not null)
        {
            if (m_tidying.MoveNext())
                pixels -= m_tidying.Current;
            else
                m_tidying = null;
        }
    }

    private void FinishTidying() => GoOnTidying(int.MaxValue);

    /// <summary>Each step returns its cost, in pixels that could have been copied in the same time.</summary>
    private IEnumerable<int> MoveTogether(List<Sprite> sprites, AtlasPages oldPages)
    {
        do
        {
            foreach (var pixels in m_pages.Move(sprites))
                yield return pixels;
            // Sprites that were to be evicted may have been shown again meanwhile.
            sprites = EvictUnseen();
        }
        while (sprites.Count > 0);
        m_pagesWhenTidy = m_pages.Count;
        Redrawn?.Invoke();
        foreach (var page in oldPages.Textures)
        {
            yield return c_pixelsAFrame;
            page.Destroy();
        }
        yield return c_pixelsAFrame;
        m_oldPages = null;
        NativeHeap.GiveBack();
    }

    /// <summary>Evicts unseen sprites that are still on old pages; returns those that are shown after all.</summary>
    private List<Sprite> EvictUnseen()
    {
        var shown = new List<Sprite>();
        foreach (var known in m_sprites.Values)
        {
            if (known.Find() is not { IsDrawn: true } sprite)
                continue;
            // Read this first, since asking for the texture sets IsSeen.
            var isShown = sprite.IsSeen || m_isDisturbed;
            if (m_pages.Has(sprite.Texture))
                continue;
            if (isShown)
                shown.Add(sprite);
            else
                sprite.Evict();
        }
        return shown;
    }
}
