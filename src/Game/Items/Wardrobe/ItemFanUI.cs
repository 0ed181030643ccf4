/*
 * Shows one copy of an owned outfit as a row, with its bonus, a cat dressed in it and a button to
 * put it on or take it off. ItemFanUIManager keeps the rows and fills them again through Populate,
 * so a row may stand for another copy after each refresh. Item and WearerID hold what was last
 * filled in, and a press hands both to the manager. AddCat and Dress also serve the rows of
 * outfits that can be sewn.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A copy of an outfit, on the cat that wears it or the one that could.</summary>
public sealed class ItemFanUI : Component
{
    private const float c_height = 188;
    private const string c_wearSFX = "ui/sparkle";
    private const string c_removeSFX = "ui/close";

    // Tints, multiplied with the card's own colour.
    private static readonly Colour s_currentItemColour = new(1, 0.96f, 0.78f);
    private static readonly Colour s_usedColour = new(0.95f, 0.99f, 1);
    private static readonly Colour s_wearer = Colour.Html("#8A2F5B");

    private ItemFanUIManager m_itemFanUIManager = null!;
    private Image m_backingImage = null!;
    private CatVisualSetupUI m_cat = null!;
    private GameText m_nameText = null!;
    private GameText m_descriptionText = null!;
    private GameText m_wearerText = null!;

    public UberButton EquipButton { get; private set; } = null!;

    public FanItem Item { get; private set; } = null!;

    /// <summary>The cat that wears this copy, or none.</summary>
    public string? WearerID { get; private set; }

    public static ItemFanUI Create(SceneObject list, ItemFanUIManager manager)
    {
        var card = Kit.Card(list, 0, 0, 1032, c_height);
        // Keeps OnEnable from running before EquipButton exists; Populate switches the row on.
        card.SetActive(false);
        var row = card.Add<ItemFanUI>();
        row.m_itemFanUIManager = manager;
        row.m_backingImage = card.Get<Image>()!;
        row.m_cat = AddCat(card, 153, 142);
        row.m_nameText = Kit.Label(card, 208, 26, 520, 54, TextLook.Bold(38), alignment: Alignment.MiddleLeft);
        Kit.Label(card, 208, 78, 300, 38, TextLook.Reading(TextLook.Small).Soft, "EquippedBonus", Alignment.MiddleLeft);
        row.m_descriptionText = Kit.Label(card, 208, 114, 520, 46, TextLook.Bold(32), alignment: Alignment.MiddleLeft);
        row.m_wearerText = ItemCells.Capsule(card, 880, 24, 250, 44, s_wearer, new TextLook(26, Colour.White));
        row.EquipButton = Kit.Button(card, 752, 40, 256, 104, "Equip", ButtonState.CTA);
        // The button was added after the capsule and takes up the same stretch of the card, so the
        // capsule is moved to the end of the siblings.
        row.m_wearerText.Object.Parent!.SiblingIndex = int.MaxValue;
        SoftMaskable.AddTo(card);
        return row;
    }

    /// <summary>
    /// Sets every changing part of the row, as it may have shown another copy before.
    /// </summary>
    public void Populate(FanItem item, string? wearerID)
    {
        (Item, WearerID) = (item, wearerID);
        Object.SetActive(true);
        var definition = item.ItemDefinition;
        m_nameText.Text = LocalizationUtil.GetNameLocalization(definition.ID);
        m_descriptionText.Text = BuffDescriptionPopulator.GetItemFanBuffDescription(definition, m_descriptionText.Colour);
        // Stays null for a free copy, and also when no cat in the list has that id; the outfit is
        // then shown on the cat on stage.
        var wearer = wearerID is null ? null : ClickerEngine.Instance!.BaseIdleGenerators.Find(cat => cat.ID == wearerID);
        Dress(m_cat, wearer ?? m_itemFanUIManager.CurrentFanGenerator, definition);

        // Without the null check, a free copy would count as worn by the current cat when there is
        // no cat, as both ids are null.
        var isCurrent = wearerID is not null && wearerID == m_itemFanUIManager.CurrentFanID;
        m_backingImage.Colour = wearerID is null ? Colour.White : isCurrent ? s_currentItemColour : s_usedColour;
        // The name is only needed for other cats; the current one is already named in its group's
        // heading.
        m_wearerText.Object.Parent!.SetActive(wearerID is not null && !isCurrent);
        m_wearerText.Text = RichTextIconFormatter.FormatCatIcon(ItemTexts.NameOf(wearer));
        EquipButton.SetText(wearerID is null ? "Equip" : "UnEquip");
        EquipButton.SetButtonState(StateFor(item, wearerID));
    }

    /// <summary>Draws attention to an outfit that was just sewn.</summary>
    public void Celebrate() => Squash.Play(Object);

    /// <summary>A cat in a window at the left of a row.</summary>
    internal static CatVisualSetupUI AddCat(SceneObject card, float windowHeight, float catHeight)
    {
        var window = Kit.Piece(card, 16, 14, 168, windowHeight, "card_window").Object;
        var inside = Kit.Fill(window, "Inside");
        var cat = CatVisualSetupUI.Create("Cat", inside);
        CatImage.Add(cat);
        // Keeps the cat at 6 to 7 and centres it: a height of 142 gives a width of about 121.7 and
        // so about 23.1 on either side. In a window of 153 it starts at 153 - 142 - 4 = 7 from the
        // top.
        var width = catHeight * 6 / 7;
        cat.Rect.PlaceFromTop((168 - width) / 2, windowHeight - catHeight - 4, width, catHeight);
        Kit.SoftShape(inside, "card_window");
        return cat;
    }

    /// <summary>
    /// Puts the pieces of this outfit on the cat, whatever it wears at the moment. Entries that are
    /// not an ItemDefinition are left out.
    /// </summary>
    internal static void Dress(CatVisualSetupUI cat, IdleBaseGenerator? fan, ItemFanDefinition outfit)
    {
        cat.SetCatStyle(fan, forceBaseCat: false);
        cat.SetCatItems([.. outfit.ItemDefinitions.OfType<ItemDefinition>()], int.MaxValue);
    }

    protected override void OnEnable() => EquipButton.OnButtonPressed += OnEquipButtonPressed;

    protected override void OnDisable() => EquipButton.OnButtonPressed -= OnEquipButtonPressed;

    private ButtonState StateFor(FanItem item, string? wearerID)
    {
        if (wearerID is not null)
            return ButtonState.Standard;
        var hasNobody = m_itemFanUIManager.CurrentFanID is null;
        // Disabled only when the cat on stage already wears a copy of this same item, since
        // another copy would change nothing. Copies share one FanItem, so comparing references is
        // enough.
        return hasNobody || !ReferenceEquals(m_itemFanUIManager.CurrentFanGeneratorsItem, item) ? ButtonState.CTA : ButtonState.Disabled;
    }

    private void OnEquipButtonPressed()
    {
        // WearerID still tells the state before the press, so it picks the sound as well as what
        // EquipItem does.
        AudioManager.PlayOneShot(WearerID is null ? c_wearSFX : c_removeSFX);
        m_itemFanUIManager.EquipItem(Item, WearerID);
    }
}
