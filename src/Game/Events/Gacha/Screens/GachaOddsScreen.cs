using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>All that the surprise bowls may hold, with its chances. Here the player takes one.</summary>
public sealed class GachaOddsScreen : ScreenBase, IScrollGridProvider
{
    private const float c_secondsBetweenRows = 0.02f;

    private readonly List<Item> m_eventItemList = [];
    private readonly List<Item> m_normalItemList = [];
    private readonly List<GachaOddsItem> m_nextAnimatedItem = [];
    private float m_animatedItemTimer;
    private bool m_showingOdds;

    /// <summary>Lies behind the party's part of the list, and scrolls with it.</summary>
    public RectTransform GachaEventBacking { get; set; } = null!;

    public GachaEventTitle TitleTemplate { get; set; } = null!;

    public GachaEventDescription DescriptionTemplate { get; set; } = null!;

    public GachaOddsItem ItemTemplate { get; set; } = null!;

    public ScrollGrid ScrollGrid { get; set; } = null!;

    public UberButton ToggleOddsButton { get; set; } = null!;

    public UberButton BackButton { get; set; } = null!;

    public ItemPopup ItemPopup { get; set; } = null!;

    internal GachaButtons Buttons { get; set; } = null!;

    private static GachaManager Manager => StoreManager.Instance!.GachaManager;

    private static Gacha Box => Manager.MainGacha;

    /// <summary>Number of rows for a party's prizes, with their title and description; they come first in the list.</summary>
    private int PartyRows => m_eventItemList.Count > 0 ? m_eventItemList.Count + 2 : 0;

    public override bool BackButtonPressed()
    {
        Log.Info(LogID.GAME_CORE, "Back Button {0}", SceneName);
        CloseScreen();
        return true;
    }

    public void OpenGachaOddsItemPopup(GachaEntryDefinition entry)
    {
        Log.Info(LogID.GAME_CORE, "Presses entry: {0}", entry.ID);
        ItemPopup.Initialize(entry);
    }

    int IScrollGridProvider.ScrollGridObjectCount() => PartyRows + m_normalItemList.Count;

    ScrollGridObject IScrollGridProvider.ScrollGridTemplate(int index)
    {
        if (index >= PartyRows)
            return ItemTemplate;
        if (index == 0)
            return TitleTemplate;
        return index == PartyRows - 1 ? DescriptionTemplate : ItemTemplate;
    }

    void IScrollGridProvider.UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex)
    {
        if (obj is GachaOddsItem row)
            PopulateItem(row, index < PartyRows ? m_eventItemList[index - 1] : m_normalItemList[index - PartyRows]);
        else if (obj is GachaEventDescription description)
            description.Populate(Box);
    }

    void IScrollGridProvider.ScrollGridObjectHidden(ScrollGridObject obj)
    {
        if (obj is GachaOddsItem row)
            m_nextAnimatedItem.Remove(row);
    }

    protected override void AddEvents()
    {
        ToggleOddsButton.OnButtonPressed += OnToggleOdds;
        BackButton.OnButtonPressed += CloseScreen;
        Buttons.PurchaseButton.OnButtonPressed += OnGachaButtonPressed;
        Buttons.FreeButton.OnButtonPressed += OnGachaFreeButtonPressed;
        LocalisationManager.OnLanguageChangedEvent += ScrollGrid.RefreshVisibleObjects;
        App.GameEventManager.OnCurrentGachaEventStarted += OnCurrentGachaEventChanged;
        App.GameEventManager.OnCurrentGachaEventEnded += OnCurrentGachaEventChanged;
    }

    protected override void RemoveEvents()
    {
        ToggleOddsButton.OnButtonPressed -= OnToggleOdds;
        BackButton.OnButtonPressed -= CloseScreen;
        Buttons.PurchaseButton.OnButtonPressed -= OnGachaButtonPressed;
        Buttons.FreeButton.OnButtonPressed -= OnGachaFreeButtonPressed;
        LocalisationManager.OnLanguageChangedEvent -= ScrollGrid.RefreshVisibleObjects;
        App.GameEventManager.OnCurrentGachaEventStarted -= OnCurrentGachaEventChanged;
        App.GameEventManager.OnCurrentGachaEventEnded -= OnCurrentGachaEventChanged;
    }

    protected override void RefreshScreen()
    {
        m_showingOdds = false;
        ToggleOddsButton.SetText("ShowOdds");
        SetHeader("GachaHeader");
        m_eventItemList.Clear();
        m_normalItemList.Clear();
        Box.CalculateOdds();
        var known = new HashSet<string>();
        foreach (var entry in Box.GachaPoolAvailableList)
        {
            known.Add(entry.ID);
            AddGacha(entry, isGained: false);
        }

        foreach (var entry in Box.AllDefinitions)
        {
            if (entry.IsLimitedEntryCount && known.Add(entry.ID))
                AddGacha(entry, isGained: true);
        }

        const float RowGap = 10;
        GachaEventBacking.Object.SetActive(m_eventItemList.Count > 0);
        GachaEventBacking.PlaceFromTop(
            16, 18, 1048, 96 + 78 + RowGap + m_eventItemList.Count * (GachaOddsItem.RowHeight + RowGap));
        ScrollGrid.SetProvider(this);
        ScrollGrid.ResetAll();
    }

    protected override void ScreenClosed() => StopSequences();

    protected override void OnUpdate()
    {
        if (m_nextAnimatedItem.Count == 0)
            return;
        m_animatedItemTimer -= Stage.Time.RealDelta;
        while (m_animatedItemTimer < 0 && m_nextAnimatedItem.Count > 0)
        {
            m_animatedItemTimer += c_secondsBetweenRows;
            m_nextAnimatedItem[0].AnimateOpen();
            m_nextAnimatedItem.RemoveAt(0);
        }
    }

    private void AddGacha(GachaEntryDefinition entry, bool isGained) =>
        (entry.IsEventDefinition ? m_eventItemList : m_normalItemList).Add(new Item(entry, isGained));

    private void PopulateItem(GachaOddsItem view, Item item)
    {
        view.Populate(this, Box, item.Definition, item.IsNew);
        view.SetGainedState(item.IsGained);
        view.ToggleOdds(m_showingOdds);
        if (!item.IsNew)
            return;
        item.IsNew = false;
        m_nextAnimatedItem.Remove(view);
        m_nextAnimatedItem.Add(view);
    }

    private void OnToggleOdds()
    {
        m_showingOdds = !m_showingOdds;
        ToggleOddsButton.SetText(m_showingOdds ? "ShowName" : "ShowOdds");
        ScrollGrid.RefreshVisibleObjects();
    }

    private void OnGachaButtonPressed()
    {
        if (Manager.GachaItem(Box, openGachaScreen: true, isAdGacha: false, gachaCount: 1))
            CloseScreen();
        else if (!Manager.CanAffordGacha() && Manager.GachaCost is { } cost)
            NeedMoreCurrencyScreen.Show(cost.CurrencyType, cost.CurrencyValue);
    }

    private void OnGachaFreeButtonPressed()
    {
        if (Manager.IsFreeGacha())
            Manager.DoAdGacha();
        CloseScreen();
    }

    private void OnCurrentGachaEventChanged(LimitedTimeEventGachaEvent lte)
    {
        ItemPopup.CloseScreen();
        RefreshScreen();
    }

    private sealed class Item(GachaEntryDefinition definition, bool isGained)
    {
        public GachaEntryDefinition Definition { get; } = definition;

        /// <summary>A limited prize of which no copy is left.</summary>
        public bool IsGained { get; } = isGained;

        /// <summary>It has not been seen yet.</summary>
        public bool IsNew { get; set; } = true;
    }
}
