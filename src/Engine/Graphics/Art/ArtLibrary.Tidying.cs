namespace CrumbClub.Engine;

// Pictures come and go; now and then those that are still in use move together on fewer pages. While somebody plays that
// takes some frames, each a little of it.
public sealed partial class ArtLibrary
{
    /// <summary>New pages that are worth tidying: while the player rests, while they play, and where every frame waits anyway.</summary>
    private const int c_pagesAtRest = 1;
    private const int c_pagesInPlay = 8;
    private const int c_pagesOfRubbish = 4;

    private int m_pagesWhenTidy = int.MaxValue;
    private bool m_isUntidy;
    private bool m_isWatching;
    private bool m_hasMadeRoom;
    private bool m_isDisturbed;
    private long? m_collectionsAsked;
    private AtlasPages? m_oldPages;
    private IEnumerator<int>? m_tidying;

    /// <summary>Changes with each collection of everything that has come to its end.</summary>
    private static long FullCollections =>
        GC.GetGCMemoryInfo(GCKind.Background).Index + GC.GetGCMemoryInfo(GCKind.FullBlocking).Index;

    /// <summary>
    /// Has it tidied when that disturbs nobody. Good after a great change, such as another district; happens by itself
    /// when there have come to be more pages.
    /// </summary>
    public void TidySoon() => m_isUntidy = true;

    /// <summary>Lets go of all that nobody holds any more and moves the other sprites together, which takes some frames' time.</summary>
    public void Tidy()
    {
        FinishTidying();
        StartTidying(static _ => true);
        FinishTidying();
    }

    /// <summary>Called between two frames: while one is made, its picture still shows the old pages.</summary>
    internal void Work(bool isDisturbing)
    {
        m_isDisturbed |= isDisturbing;
        // What somebody waits for comes first; a frame has no time for both.
        var left = Welcome();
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
            m_isWatching = m_hasMadeRoom = false;
        if (!isDue)
            return;
        // Once a rest: pictures that come and go by themselves would have it tidied for ever.
        if (!DrawsAhead)
        {
            Tidy();
        }
        else if (isInPlay)
        {
            AskForCollection();
        }
        else if (m_hasMadeRoom)
        {
            StartTidying(static _ => true);
        }
        else if (m_isWatching)
        {
            m_hasMadeRoom = true;
            StartTidying(static sprite => sprite.IsSeen || !AtlasPages.IsLarge(sprite));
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
        UnseeAll();
        Redrawn?.Invoke();
    }

    private void UnseeAll()
    {
        foreach (var known in m_sprites.Values)
            known.Unsee();
    }

    /// <summary>Finding out what is still in use takes the time of two frames: another thread does it while the game plays on.</summary>
    private void AskForCollection()
    {
        LetGo();
        m_collectionsAsked = FullCollections;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
    }

    /// <summary>The pages of small pictures stay as they are until the next rest: there is no time to make one that holds a crowd.</summary>
    private void TidyOnceCollected(long before)
    {
        if (FullCollections == before)
            return;
        m_isUntidy = true;
        MoveLiving(AtlasPages.IsLarge, m_pages.TakeSmall);
    }

    /// <summary>Looks through what is still in use; the copying begins with the next frame.</summary>
    private void StartTidying(Func<Sprite, bool> isKept)
    {
        m_isUntidy = false;
        LetGo();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        MoveLiving(isKept, static () => new AtlasPages());
    }

    private void LetGo()
    {
        m_isWatching = false;
        m_drawings.Clear();
        if (m_stillAwaited == 0 && m_arriving.Count == 0)
            ForgetPrepared();
        foreach (var known in m_sprites.Values)
            known.LetGo();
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

    /// <summary>Each step tells how many pixels could have been copied in its time.</summary>
    private IEnumerable<int> MoveTogether(List<Sprite> sprites, AtlasPages oldPages)
    {
        do
        {
            foreach (var pixels in m_pages.Move(sprites))
                yield return pixels;
            // Somebody may have come back to pictures that were to stay behind.
            sprites = PutAwayUnseen();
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

    /// <summary>Returns those on old pages that are shown after all.</summary>
    private List<Sprite> PutAwayUnseen()
    {
        var shown = new List<Sprite>();
        foreach (var known in m_sprites.Values)
        {
            if (known.Find() is not { IsDrawn: true } sprite)
                continue;
            // Asking for its texture is a look at it, too.
            var isShown = sprite.IsSeen || m_isDisturbed;
            if (m_pages.Has(sprite.Texture))
                continue;
            if (isShown)
                shown.Add(sprite);
            else
                sprite.PutAway();
        }
        return shown;
    }
}
