using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Store;

/// <summary>The long page of the shop. Its sections stand below each other; those that are closed take no room.</summary>
public sealed class StorePopup : Component
{
    /// <summary>Upper edge of the sheet before it is scrolled, and of its first section on it.</summary>
    private const float c_sheetTop = 776;
    private const float c_firstSection = 34;
    private const float c_gap = 34;
    private const float c_endOfPage = 110;
    private const float c_scrollSeconds = 0.5f;

    /// <summary>How far the wall goes along with the page.</summary>
    private const float c_parallax = 0.5f;

    private readonly List<ShopSection> m_sections = [];
    private readonly Queue<Func<SceneObject, ShopSection>> m_unbuilt = [];
    private Motion? m_scrolling;
    private bool m_isDirty = true;
    private int m_arranged;
    private float m_end;

    public ScrollView ScrollView { get; set; } = null!;

    /// <summary>The wall with the shopkeeper.</summary>
    public SceneObject Wall { get; set; } = null!;

    public RectTransform Sheet { get; set; } = null!;

    private static GameEventManager Bus => App.GameEventManager;

    /// <summary>Opens the shop where members get their rewards.</summary>
    public void GoToSubs() => Show<ClubCardSection>();

    /// <summary>Starts to scroll to the surprise bowls. Doesn't wait until they are reached.</summary>
    public IEnumerator ScrollToGacha()
    {
        yield return null;
        ScrollTo(Find<GachaUI>());
    }

    /// <summary>Leads to what sells a currency for gems or stamps.</summary>
    internal void GoTo(CurrencyType currency)
    {
        switch (currency)
        {
            case CurrencyType.Soft when ModeManager.Current == ModeType.EventMode:
                Show<PartyCoinSection>();
                break;
            case CurrencyType.Soft:
                Show<CoinSection>();
                break;
            case CurrencyType.LevelCapCurrency:
                Show<MilkSection>();
                break;
            case CurrencyType.AdTicket:
                Show<TicketSection>();
                break;
            case CurrencyType.SeedType1 or CurrencyType.SeedType2 or CurrencyType.SeedType3 or CurrencyType.SeedType4:
                Show<SeedSection>();
                break;
            default:
                Show<GemSection>();
                break;
        }
    }

    /// <summary>Adds a section that is built later: the shop is large, and nobody goes there first.</summary>
    internal void Add(Func<SceneObject, ShopSection> build) => m_unbuilt.Enqueue(build);

    internal void BuildNext()
    {
        if (m_unbuilt.TryDequeue(out var build))
            m_sections.Add(build(ScrollView.Content.Object));
    }

    internal void BuildAll()
    {
        while (m_unbuilt.Count > 0)
            BuildNext();
    }

    protected override void OnEnable()
    {
        var store = StoreManager.Instance!;
        store.OfferManager.Changed += MarkDirty;
        store.IAPManager.Stamps.Changed += MarkDirty;
        store.FomoStoreManager.Changed += MarkDirty;
        Bus.OnPurchaseHistoryUpdated += MarkDirty;
        LocalisationManager.OnLanguageChangedEvent += MarkDirty;
        App.UIEventManager.OnForceStoreScrollTopTop += ScrollToTop;
        ScrollView.ValueChanged += MoveStage;
        BeginArranging();
        while (m_end < ScrollView.Content.AnchoredPosition.Y + Canvas.Height && ArrangeNext())
        {
        }
    }

    protected override void OnDisable()
    {
        if (StoreManager.Instance is { } store)
        {
            store.OfferManager.Changed -= MarkDirty;
            store.IAPManager.Stamps.Changed -= MarkDirty;
            store.FomoStoreManager.Changed -= MarkDirty;
        }

        Bus.OnPurchaseHistoryUpdated -= MarkDirty;
        LocalisationManager.OnLanguageChangedEvent -= MarkDirty;
        App.UIEventManager.OnForceStoreScrollTopTop -= ScrollToTop;
        ScrollView.ValueChanged -= MoveStage;
        foreach (var section in m_sections)
        {
            if (section != null)
                section.Object.SetActive(false);
        }
    }

    protected override void OnUpdate()
    {
        if (m_isDirty)
            Arrange();
        else if (m_arranged < m_sections.Count)
            ArrangeNext();
    }

    private void MarkDirty() => m_isDirty = true;

    private T Find<T>() where T : ShopSection => m_sections.OfType<T>().First();

    private void Show<T>() where T : ShopSection
    {
        StoreScreen.Instance?.Open();
        Arrange();
        StartSequence(ScrollSoon(Find<T>()));
    }

    private IEnumerator ScrollSoon(ShopSection section)
    {
        yield return null;
        ScrollTo(section);
    }

    private void ScrollToTop()
    {
        m_scrolling?.Stop();
        ScrollView.NormalisedPosition = new Vector2(0, 1);
    }

    private void ScrollTo(ShopSection section)
    {
        if (m_arranged < m_sections.Count)
            Arrange();
        if (!section.Object.ActiveSelf)
            return;
        m_scrolling?.Stop();
        var (start, end) = (ScrollView.VerticalNormalisedPosition, ScrollRectEx.GetNormalisedPositionToTarget(
            ScrollView, section.Rect, ScrollRectEx.TargetAlignment.Middle, ScrollRectEx.TargetAlignment.Start, ShopTop.Height).Y);
        m_scrolling = Stage.Motions.Play(
            this, c_scrollSeconds, way => ScrollView.VerticalNormalisedPosition = float.Lerp(start, end, way), Easing.InOutSine);
    }

    private void Arrange()
    {
        BeginArranging();
        while (ArrangeNext())
        {
        }
    }

    private void BeginArranging()
    {
        m_isDirty = false;
        (m_arranged, m_end) = (0, c_sheetTop + c_firstSection);
    }

    /// <summary>
    /// Shows one more section below the others. The first frame needs only those that can be seen in it; each that follows
    /// brings another, until this returns false.
    /// </summary>
    private bool ArrangeNext()
    {
        if (m_arranged < m_sections.Count)
        {
            var section = m_sections[m_arranged++];
            section.Object.SetActive(section.IsOpen);
            if (section.Object.ActiveSelf)
            {
                section.Refresh();
                section.Rect.PlaceFromTop(ShopParts.Left, m_end, ShopParts.Width, section.Height);
                m_end += section.Height + c_gap;
            }
        }
        var isDone = m_arranged == m_sections.Count;
        // Until all sections are placed, the page keeps its old length, or its scroll position would be lost.
        var length = Math.Max(m_end + c_endOfPage, isDone ? 0 : ScrollView.Content.SizeDelta.Y);
        // Longer than the page, which can be pulled beyond its end.
        Sheet.PlaceFromTop(-14, c_sheetTop, 1108, length - c_sheetTop + Canvas.Height);
        ScrollView.Content.SizeDelta = new Vector2(0, length);
        return !isDone;
    }

    private void MoveStage(Vector2 position) =>
        Wall.Rect.PlaceFromTop(0, -ScrollView.Content.AnchoredPosition.Y * c_parallax, Canvas.Width, Wall.Rect.Size.Y);
}
