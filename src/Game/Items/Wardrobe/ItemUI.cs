/*
 * Shows one piece on a reusable card, either as a copy the player owns or as a bare definition
 * with a star level. A Populate overload stores what to show, then UpdateStaticInfo writes name,
 * effect, stars and picture, and UpdateUI writes count, wearer, button and badges. The m_prev and
 * m_was fields remember what was last written, so that a repeated call can skip it. Pressing the
 * button moves the copy between cats, while a change of language or alias clears most of that
 * memory and writes the card again. Populate must come before UpdateStaticInfo or UpdateUI, since
 * both need a definition.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>
/// A piece on a card. In the wardrobe it is a copy that the player owns and can be put on; other screens show any piece at
/// any star level with it.
/// </summary>
public sealed class ItemUI : ScrollGridObject
{
    private const string c_notUnlocked = "NotUnlocked";
    private const string c_wearSFX = "ui/sparkle";
    private const string c_removeSFX = "ui/close";

    private const float c_wornScale = 0.86f;

    private ItemDefinition? m_itemDefinition;
    private ItemUIManager.UniquePlayerItem? m_item;
    private BaseGenerator? m_currentGenerator;
    private double m_starLevel;
    /// <summary>
    /// The value -1 means that no count stands on the card, so the next owned copy writes its own.
    /// </summary>
    private int m_prevItemCount = -1;
    private BaseGenerator? m_prevEquippedBy;
    /// <summary>
    /// Needed beside m_prevEquippedBy because null there is a real answer, namely that nobody wears
    /// the copy.
    /// </summary>
    private bool m_isWearerWritten;
    /// <summary>
    /// Null means not yet written. It equals neither true nor false, so the next comparison is sure
    /// to write.
    /// </summary>
    private bool? m_wasEquipped;
    private bool? m_wasEventOnly;
    private bool? m_wasNew;

    public GameText NameText { get; set; } = null!;

    public GameText? DescriptionText { get; set; }

    public GameText? CountText { get; set; }

    public GameText? EquippedByText { get; set; }

    public GameText? StarLevelText { get; set; }

    public ItemPicture Picture { get; set; } = null!;

    public UberButton? EquipButton { get; set; }

    /// <summary>Opens what there is to know about the piece.</summary>
    public UberButton? PopupButton { get; set; }

    public SceneObject? LimitedEditionBadge { get; set; }

    /// <summary>The card of a party piece, in wandering colours.</summary>
    public SceneObject? LimitedEditionCard { get; set; }

    public ItemDefinition? ItemDefinition => m_itemDefinition;

    public ItemUIManager.UniquePlayerItem? Item => m_item;

    /// <summary>
    /// An owned copy's level is read from its entry at each use; m_starLevel counts only while
    /// there is no copy.
    /// </summary>
    private double StarLevel => m_item?.PlayerItem.StarLevel ?? m_starLevel;

    /// <summary>Shows a copy the player owns, to be worn by that cat.</summary>
    public void Populate(ItemUIManager.UniquePlayerItem item, BaseGenerator? currentGenerator)
    {
        // Records compare by content, so a new UniquePlayerItem for the same entry and slot counts
        // as the same copy. The cat matters too, because the effect text depends on whether it is
        // an IdleBaseGenerator.
        if (!item.Equals(m_item) || !ReferenceEquals(currentGenerator, m_currentGenerator))
        {
            (m_item, m_currentGenerator, m_itemDefinition) = (item, currentGenerator, item.PlayerItem.ItemDefinition);
            UpdateStaticInfo();
        }
        // Runs even for an unchanged copy, since its count, wearer or news may have changed
        // meanwhile.
        UpdateUI();
    }

    /// <summary>Shows a piece that need not be the player's.</summary>
    public void Populate(ItemDefinition itemDefinition, double starLevel)
    {
        m_currentGenerator = null;
        // A card that showed an owned copy must be rewritten even for the same definition and
        // level, because its count, wearer and button belong to that copy.
        if (m_item is null && ReferenceEquals(m_itemDefinition, itemDefinition) && m_starLevel == starLevel)
            return;
        (m_item, m_itemDefinition, m_starLevel) = (null, itemDefinition, starLevel);
        UpdateStaticInfo();
        UpdateUI();
    }

    public void UpdateStaticInfo()
    {
        NameText.Text = ItemTexts.Name(m_itemDefinition!);
        if (DescriptionText != null)
        {
            DescriptionText.Text = ItemTexts.Effect(
                m_itemDefinition!, StarLevel, m_currentGenerator is IdleBaseGenerator, DescriptionText.Colour);
        }
        ItemTexts.WriteStars(StarLevelText, StarLevel);
        Picture.Show(m_itemDefinition!.ID);
    }

    public void UpdateUI()
    {
        // A piece that is neither owned nor for events only leaves the count and button as they
        // are; only the rarity is set for it.
        if (m_item is not null)
            UpdateOwned(m_item);
        else if (m_itemDefinition!.EventOnly)
            ShowAsLocked();
        SetRarity(m_itemDefinition!.EventOnly);
    }

    protected override void OnEnable()
    {
        if (EquipButton != null)
            EquipButton.OnButtonPressed += OnEquipButtonPressed;
        if (PopupButton != null)
            PopupButton.OnButtonPressed += OnPopupButtonPressed;
        LocalisationManager.OnLanguageChangedEvent += WriteAnew;
        App.GameEventManager.OnAliasChanged += WriteAnew;
        // The language may have changed while the card was inactive.
        WriteAnew();
    }

    protected override void OnDisable()
    {
        if (EquipButton != null)
            EquipButton.OnButtonPressed -= OnEquipButtonPressed;
        if (PopupButton != null)
            PopupButton.OnButtonPressed -= OnPopupButtonPressed;
        LocalisationManager.OnLanguageChangedEvent -= WriteAnew;
        App.GameEventManager.OnAliasChanged -= WriteAnew;
    }

    private void UpdateOwned(ItemUIManager.UniquePlayerItem item)
    {
        if (CountText != null && m_prevItemCount != item.PlayerItem.Count)
        {
            m_prevItemCount = item.PlayerItem.Count;
            LocalizationUtil.SetText(CountText, "Owned", m_prevItemCount);
        }

        // Worked out anew from the slot at each call, so a change made through another card shows
        // up here at the next update.
        var wearer = item.Wearer;
        ShowWearer(wearer);
        // Without the null check, a free copy on a card without a cat would count as worn, as null
        // equals null.
        var isEquipped = wearer is not null && ReferenceEquals(wearer, m_currentGenerator);
        if (EquipButton == null)
            return;
        if (m_wasEquipped != isEquipped)
        {
            m_wasEquipped = isEquipped;
            // ShowAsLocked hides the button and sets m_wasEquipped to null, so a card reused for
            // an owned copy comes through here and shows it again.
            EquipButton.Object.SetActive(true);
            EquipButton.ToggleCostParent(false);
            EquipButton.SetText(isEquipped ? "UnEquip" : "Equip");
        }
        // The look depends on whether anybody wears the copy, the text on whether this cat does. A
        // copy on another cat thus reads "Equip" in the Standard look, and a free one reads
        // "Equip" as CTA.
        var state = wearer is null ? ButtonState.CTA : ButtonState.Standard;
        if (EquipButton.ButtonState != state)
            EquipButton.SetButtonState(state);
        UpdateUINotifications(item);
    }

    private void ShowWearer(BaseGenerator? wearer)
    {
        if (EquippedByText == null || (m_isWearerWritten && ReferenceEquals(wearer, m_prevEquippedBy)))
            return;
        (m_prevEquippedBy, m_isWearerWritten) = (wearer, true);
        // Switches the parent rather than the text, so whatever surrounds the name disappears with
        // it.
        EquippedByText.Object.Parent!.SetActive(wearer is not null);
        Picture.Transform.ScaleTo(wearer is null ? 1 : c_wornScale);
        // The wearer's name takes the badge's usual place.
        LimitedEditionBadge?.Rect.SetInsetAndSize(Edge.Top, wearer is null ? 106 : 56, 44);
        if (wearer is not null)
        {
            LocalizationUtil.SetText(
                EquippedByText, "WornBy", RichTextIconFormatter.FormatCatIcon(ItemTexts.NameOf(wearer)));
        }
    }

    private void UpdateUINotifications(ItemUIManager.UniquePlayerItem item)
    {
        if (EquipButton?.UINotificationHandler is not { } badges)
            return;
        // News is kept per copy, so two copies of one entry can differ. A missing manager gives
        // null, which counts as not new.
        var isNew = BottomBarNotificationManager.Instance?.NewItemsToNotify.Contains((item.PlayerItem, item.SlotIndex)) == true;
        if (m_wasNew == isNew)
            return;
        m_wasNew = isNew;
        badges.ToggleNotificationType(UINotificationType.New, isNew);
    }

    private void ShowAsLocked()
    {
        LocalizationUtil.SetText(CountText, c_notUnlocked);
        // The count text has just been overwritten, so the remembered count no longer holds.
        // Without this, an owned copy with the same count would keep the locked text.
        m_prevItemCount = -1;
        EquipButton?.Object.SetActive(false);
        m_wasEquipped = null;
    }

    private void SetRarity(bool isLimited)
    {
        if (m_wasEventOnly == isLimited)
            return;
        m_wasEventOnly = isLimited;
        LimitedEditionBadge?.SetActive(isLimited);
        LimitedEditionCard?.SetActive(isLimited);
    }

    private void WriteAnew()
    {
        if (m_itemDefinition is null)
            return;
        // The language or the player's name has changed, so everything must be written again.
        (m_prevItemCount, m_isWearerWritten, m_wasEquipped, m_wasNew) = (-1, false, null, null);
        UpdateStaticInfo();
        UpdateUI();
    }

    private void OnEquipButtonPressed()
    {
        // Does nothing for a bare definition or when no cat has been chosen.
        if (m_item is not { } copy || m_currentGenerator is not { } cat)
            return;
        // The button changes only later, and a double click would undo it.
        EquipButton!.WaitForReader();
        var wearer = copy.Wearer;
        if (ReferenceEquals(wearer, cat))
        {
            cat.UnequipItem(copy.PlayerItem, true);
            AudioManager.PlayOneShot(c_removeSFX);
        }
        else
        {
            // A copy has one wearer per slot, so it leaves the other cat first. If cat A wears
            // slot 1 and the button is pressed for cat B, A takes it off and B then puts on slot
            // 1.
            wearer?.UnequipItem(copy.PlayerItem, true);
            cat.EquipItem(copy.PlayerItem, copy.SlotIndex);
            AudioManager.PlayOneShot(c_wearSFX);
        }
        UpdateUINotifications(copy);
    }

    /// <summary>
    /// Passes the shown star level along, so the popup describes this copy and not just its
    /// definition.
    /// </summary>
    private void OnPopupButtonPressed() =>
        ItemCollectionBaseScreen.Instance?.ItemPopup.Initialize(m_itemDefinition!, StarLevel);
}
