/*
 * Runs the outfit list and the stage with the chosen cat. Events from the inventory, trophies and
 * language mark the list dirty, and OnLateUpdate then calls Refresh once, however many came in.
 * Refresh shows the cats, fills the rows of owned copies, adds and updates the rows to sew, and
 * finally puts everything in order. Turning to another cat and sewing refresh at once. The stage,
 * list, groups and other parts have to be set before the component is enabled.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;

namespace CrumbClub.Game.Items;

/// <summary>The outfits of the hired cats: who wears which, which are free, and which can be sewn.</summary>
public sealed class ItemFanUIManager : Component
{
    private const string c_craftSFX = "rewards/level-up-large";
    private const float c_scrollSeconds = 0.4f;

    /// <summary>
    /// Reused from the front at each refresh. Surplus rows are hidden, not removed, so only active
    /// ones belong to the list.
    /// </summary>
    private readonly List<ItemFanUI> m_itemUIs = [];
    /// <summary>
    /// Kept in the order of the definition database, which PopulateCollection needs to find its
    /// place.
    /// </summary>
    private readonly List<ItemFanCraftUI> m_craftingItemUIs = [];
    private int m_currentFanIndex;
    private bool m_isDirty;

    /// <summary>The rows of all groups, one below the other.</summary>
    public ScrollView List { get; set; } = null!;

    public SceneObject Rows => List.Content.Object;

    /// <summary>Headings, each with the line that stands below it while its group is empty.</summary>
    public ItemFanGroup CurrentOutfit { get; set; } = null!;

    public ItemFanGroup UnequippedOutfits { get; set; } = null!;

    public ItemFanGroup EquippedOutfits { get; set; } = null!;

    public ItemFanGroup NewOutfits { get; set; } = null!;

    public ItemNextProgressionUnlockUI ItemNextProgressionUnlockUI { get; set; } = null!;

    /// <summary>The note that outfits have no effect at a party.</summary>
    public SceneObject NotAvailableParent { get; set; } = null!;

    public ItemFanCraftingConfirmationPopup ConfirmationPopup { get; set; } = null!;

    /// <summary>
    /// Null when no cat is hired or the index lies past the end of the list, so callers have to
    /// cope with having no cat.
    /// </summary>
    public IdleBaseGenerator? CurrentFanGenerator =>
        m_currentFanIndex < Fans.Count ? Fans[m_currentFanIndex] : null;

    public string? CurrentFanID => CurrentFanGenerator?.ID;

    public FanItem? CurrentFanGeneratorsItem => Inventory.GetEquippedItem(CurrentFanID);

    internal CatStage CatStage { get; set; } = null!;

    private static List<IdleBaseGenerator> Fans => ClickerEngine.Instance!.BaseIdleGenerators;

    private static FanInventoryManager Inventory => FanInventoryManager.Instance!;

    /// <summary>Makes a row for each outfit that the player knows of and that has none yet.</summary>
    public void PopulateCollection()
    {
        var place = 0;
        foreach (var definition in App.DefinitionManager.GetItemFanDatabase().Definitions)
        {
            // Walks both lists side by side. With rows for A and C and B newly known, A moves the
            // place to 1, B is inserted there, and C is then met at 2. An unknown outfit leaves
            // the place as it is.
            if (place < m_craftingItemUIs.Count && m_craftingItemUIs[place].ItemDefinition == definition)
                place++;
            else if (ItemFanCraftUI.IsKnown(definition))
                m_craftingItemUIs.Insert(place++, ItemFanCraftUI.Create(Rows, definition, this));
        }
    }

    /// <summary>Takes a copy off the cat that wears it, or gives it to the one on stage.</summary>
    public void EquipItem(FanItem item, string? wearerID)
    {
        if (wearerID is not null)
            Inventory.UnequipItem(item, wearerID);
        else if (CurrentFanID is { } fanID)
            Inventory.EquipItem(item, fanID);
    }

    /// <summary>Sews an outfit, but asks before anything goes that has stars or is worn.</summary>
    public void CraftItem(ItemFanDefinition definition)
    {
        // Null means that there are no pieces to sew with, and nothing happens.
        if (FanInventoryManager.FindPieces(definition) is not { } pieces)
            return;
        // One piece with a star or a wearer is enough to ask; otherwise the outfit is sewn
        // straight away.
        if (pieces.Exists(static piece => piece.StarLevel > 0 || new PieceClaims(piece, 1).Names.Count > 0))
            ConfirmationPopup.Open(definition, pieces);
        else
            Inventory.CraftItem(definition);
    }

    public void NextFanButtonPressed() => Step(1);

    public void PreviousFanButtonPressed() => Step(-1);

    protected override void OnEnable()
    {
        CatStage.NextButton.OnButtonPressed += NextFanButtonPressed;
        CatStage.PreviousButton.OnButtonPressed += PreviousFanButtonPressed;
        App.GameEventManager.OnItemFanEquipped += OnItemFanChanged;
        App.GameEventManager.OnItemFanUnEquipped += OnItemFanChanged;
        App.GameEventManager.OnItemFanCrafted += OnItemFanCrafted;
        App.GameEventManager.OnItemCountIncremented += OnItemCountChanged;
        App.GameEventManager.OnItemCountDecremented += OnItemCountChanged;
        App.GameEventManager.OnTrophyGained += MarkDirty;
        LocalisationManager.OnLanguageChangedEvent += MarkDirty;
        NotAvailableParent.SetActive(ModeManager.Current == ModeType.EventMode);
        // The list of cats may have become shorter while this was disabled; start again at the
        // first.
        if (m_currentFanIndex >= Fans.Count)
            m_currentFanIndex = 0;
        // No events were heard while disabled, so everything is read anew.
        Refresh();
    }

    /// <summary>
    /// Takes off each handler that OnEnable added; one left behind would run twice after the next
    /// enabling.
    /// </summary>
    protected override void OnDisable()
    {
        CatStage.NextButton.OnButtonPressed -= NextFanButtonPressed;
        CatStage.PreviousButton.OnButtonPressed -= PreviousFanButtonPressed;
        App.GameEventManager.OnItemFanEquipped -= OnItemFanChanged;
        App.GameEventManager.OnItemFanUnEquipped -= OnItemFanChanged;
        App.GameEventManager.OnItemFanCrafted -= OnItemFanCrafted;
        App.GameEventManager.OnItemCountIncremented -= OnItemCountChanged;
        App.GameEventManager.OnItemCountDecremented -= OnItemCountChanged;
        App.GameEventManager.OnTrophyGained -= MarkDirty;
        LocalisationManager.OnLanguageChangedEvent -= MarkDirty;
    }

    protected override void OnLateUpdate()
    {
        if (m_isDirty)
            Refresh();
    }

    private void MarkDirty() => m_isDirty = true;

    private void OnItemFanChanged(FanItem item, string fanID)
    {
        // Celebrates only if the cat on stage now wears the item of this event, not when another
        // cat is dressed.
        if (fanID == CurrentFanID && ReferenceEquals(CurrentFanGeneratorsItem, item))
            CatStage.Celebrate();
        MarkDirty();
    }

    private void OnItemCountChanged(AItem item, int count) => MarkDirty();

    private void OnItemFanCrafted(FanItem item)
    {
        AudioManager.PlayOneShot(c_craftSFX);
        // Not just marked dirty, because the row of the new copy has to exist before it can
        // celebrate.
        Refresh();
        // Copies of one outfit share the item. Free copies come after the worn ones, so the last
        // free row stands for the new one.
        m_itemUIs.FindLast(row => ReferenceEquals(row.Item, item) && row.WearerID is null)?.Celebrate();
        var start = List.VerticalNormalisedPosition;
        Stage.Motions.Play(this, c_scrollSeconds, way => List.VerticalNormalisedPosition = float.Lerp(start, 1, way));
    }

    private void Step(int way)
    {
        if (Fans.Count == 0)
            return;
        // Adding the count keeps the sum from going negative: with three cats, a step back from 0
        // gives (0 + 3 - 1) % 3 = 2, and a step on from 2 gives 0.
        m_currentFanIndex = (m_currentFanIndex + Fans.Count + way) % Fans.Count;
        CatStage.Turn(way > 0);
        Refresh();
    }

    private void Refresh()
    {
        // Cleared first, so that a change reported during the refresh leads to another one.
        m_isDirty = false;
        ShowCats();
        ListOwned();
        PopulateCollection();
        foreach (var row in m_craftingItemUIs)
            row.UpdateUI();
        // Comes last, since it sorts by the wearers, visibility and CanCraft that the steps above
        // have set.
        RefreshListOrder();
    }

    private void ShowCats()
    {
        CatStage.Show(Fans, m_currentFanIndex, Dress);
        CatStage.Room.Paint(RoomColours.Friend);
        CatStage.NameText.Colour = RoomColours.Friend.Name;
        CatStage.NameText.Text = ItemTexts.NameOf(CurrentFanGenerator);
        CatStage.NameButton.Object.SetActive(CurrentFanGenerator is not null);
    }

    /// <summary>
    /// Shows what the cat really has on, unlike ItemFanUI.Dress, which shows a given outfit.
    /// </summary>
    private static void Dress(CatVisualSetupUI cat, IdleBaseGenerator fan)
    {
        cat.SetCatStyle(fan, forceBaseCat: false);
        cat.SetCatItems([.. FanInventoryManager.GetVisiblePieces(fan.ID)], int.MaxValue);
    }

    /// <summary>A row for each copy: first those that are worn, in the order in which they were put on.</summary>
    private void ListOwned()
    {
        var count = 0;
        foreach (var item in Inventory.OwnedItems)
        {
            // With a Count of 3 and an EquipCount of 2, copies 0 and 1 get their wearers and copy
            // 2 is free. The larger number is used so that each wearer gets a row even if Count is
            // lower.
            for (var copy = 0; copy < Math.Max(item.Count, item.EquipCount); copy++, count++)
            {
                if (count == m_itemUIs.Count)
                    m_itemUIs.Add(ItemFanUI.Create(Rows, this));
                m_itemUIs[count].Populate(item, copy < item.EquipCount ? item.EquippedFanIDs[copy] : null);
            }
        }
        for (var i = count; i < m_itemUIs.Count; i++)
            m_itemUIs[i].Object.SetActive(false);
    }

    private void RefreshListOrder()
    {
        // Place 0 is the line that explains the list.
        var place = 1;
        var rows = m_itemUIs.FindAll(static row => row.Object.ActiveSelf);
        CurrentOutfit.SetHeading("SetWorn", ItemTexts.NameOf(CurrentFanGenerator));
        CurrentOutfit.Heading.SetActive(CurrentFanGenerator is not null);
        Put(CurrentOutfit, rows.FindAll(row => row.WearerID is not null && row.WearerID == CurrentFanID));
        Put(UnequippedOutfits, rows.FindAll(static row => row.WearerID is null));
        Put(EquippedOutfits, rows.FindAll(row => row.WearerID is not null && row.WearerID != CurrentFanID));
        // The sort is stable: outfits that can be sewn come first, and within both halves the
        // order of the database stays.
        Put(NewOutfits, [.. m_craftingItemUIs.Where(static row => row.Object.ActiveSelf).OrderByDescending(static row => row.CanCraft)]);
        ItemNextProgressionUnlockUI.Object.SiblingIndex = place;

        // Gives a group the next places: heading, note, then rows. A first group with one row
        // takes 1, 2 and 3, and the next heading gets 4. Hidden headings and notes use up a place
        // too. A hidden heading also hides its note.
        void Put<T>(ItemFanGroup group, List<T> members) where T : Component
        {
            group.Heading.SiblingIndex = place++;
            group.None.SetActive(members.Count == 0 && group.Heading.ActiveSelf);
            group.None.SiblingIndex = place++;
            foreach (var row in members)
                row.Object.SiblingIndex = place++;
        }
    }
}
