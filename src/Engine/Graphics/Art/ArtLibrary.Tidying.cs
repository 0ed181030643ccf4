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
    private AtlasPages? m_oldPages;
    private IEnumerator<int>? m_move;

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
        if (m_move is null)
            TidyIfDue(isDisturbing);
        else
            GoOnTidying(c_pixelsAFrame);
        Welcome();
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
        else if (isInPlay || m_hasMadeRoom)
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

    private void StartTidying(Func<Sprite, bool> isKept)
    {
        m_isUntidy = m_isWatching = false;
        m_drawings.Clear();
        if (m_stillAwaited == 0 && m_arriving.Count == 0)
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
        }
        UnseeAll();
        m_isDisturbed = false;
        m_oldPages = m_pages;
        m_pages = new AtlasPages();
        m_move = m_pages.Move(living).GetEnumerator();
        if (!m_move.MoveNext())
            LeaveOldPages();
    }

    private void GoOnTidying(int pixels)
    {
        while (pixels > 0 && m_move is not null)
        {
            if (m_move.MoveNext())
                pixels -= m_move.Current;
            else
                LeaveOldPages();
        }
    }

    private void FinishTidying() => GoOnTidying(int.MaxValue);

    private void LeaveOldPages()
    {
        m_move = null;
        var shown = new List<Sprite>();
        foreach (var known in m_sprites.Values)
        {
            if (known.Find() is not { IsDrawn: true } sprite)
                continue;
            var isShown = sprite.IsSeen || m_isDisturbed;
            if (m_pages.Has(sprite.Texture))
                continue;
            if (isShown)
                shown.Add(sprite);
            else
                sprite.PutAway();
        }
        // Somebody has come back to pictures that were to stay behind.
        if (shown.Count > 0)
        {
            m_move = m_pages.Move(shown).GetEnumerator();
            return;
        }
        m_pagesWhenTidy = m_pages.Count;
        Redrawn?.Invoke();
        m_oldPages!.Destroy();
        m_oldPages = null;
        NativeHeap.GiveBack();
    }
}
