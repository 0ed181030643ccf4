using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Items;

/// <summary>The sewing table: a piece to be made stronger, those that join it, and the way to sew them together.</summary>
public sealed class CraftingUIManager : SingletonInstance<CraftingUIManager>
{
    private readonly ItemCraftingSlots m_craftingSlots = new();

    /// <summary>Another piece was chosen, or none.</summary>
    public event Action? OnCraftingRuleChanged;

    /// <summary>The hint that is shown while no piece is chosen.</summary>
    public SceneObject EmptyStateParent { get; set; } = null!;

    /// <summary>Shown once a piece is chosen.</summary>
    public SceneObject ChosenStateParent { get; set; } = null!;

    public ItemCraftingSlotsComposite CraftingSlotsComposite { get; set; } = null!;

    public ItemCraftingSlotsView SlotsView { get; set; } = null!;

    /// <summary>Ready as soon as all places are taken.</summary>
    public UberButton MergeButton { get; set; } = null!;

    public ItemMergingConfirmationPopup MergingConfirmationPopup { get; set; } = null!;

    public ItemCraftingSlots Slots => m_craftingSlots;

    public (ItemCraftingUIManager.UniquePlayerItem? Primary, MergeRequirementDefinition? Rule) GetActiveCraftingRule() =>
        (m_craftingSlots.PrimaryItem, m_craftingSlots.MergeRequirement);

    /// <summary>Puts the card's copy on the table, or takes it away again.</summary>
    public void OnItemUIPressed(ItemSmallUI cell)
    {
        if (cell.Item is not { } copy)
            return;
        var from = cell.Picture.Transform.Position;
        if (RemoveFromSlot(copy))
        {
            RefreshUI();
        }
        else if (AddToSlot(copy))
        {
            RefreshUI();
            SlotsView.FlyHere(copy, from);
        }
    }

    public bool RemoveFromSlot(ItemCraftingUIManager.UniquePlayerItem copy)
    {
        if (ReferenceEquals(copy, m_craftingSlots.PrimaryItem))
        {
            ClearAllSlots();
            return true;
        }
        var index = Array.IndexOf(m_craftingSlots.MergeItemSlots, copy);
        if (index < 0)
            return false;
        copy.SetSelected(false);
        m_craftingSlots.MergeItemSlots[index] = null;
        return true;
    }

    public bool AddToSlot(ItemCraftingUIManager.UniquePlayerItem copy)
    {
        var slots = m_craftingSlots;
        if (slots.PrimaryItem is null)
        {
            // There is no rule for a piece that has all its stars.
            if (App.DefinitionManager.GetMergeRequirementDatabase().GetDefinitionByLevel(copy.PlayerItem.StarLevel + 1) is not { } rule)
                return false;
            (slots.PrimaryItem, slots.MergeRequirement) = (copy, rule);
            copy.SetSelected(true);
            OnCraftingRuleChanged?.Invoke();
            return true;
        }

        var free = Array.IndexOf(slots.MergeItemSlots, null, 0, slots.PartnerCount);
        if (free < 0 || !MergeRequirementUtils.CanMergeItem(slots.MergeRequirement, slots.PrimaryItem.PlayerItem, copy.PlayerItem))
            return false;
        slots.MergeItemSlots[free] = copy;
        copy.SetSelected(true);
        return true;
    }

    public bool IsMergeSlotFull() => m_craftingSlots.IsFull;

    public void ClearAllSlots()
    {
        var slots = m_craftingSlots;
        slots.PrimaryItem?.SetSelected(false);
        slots.PrimaryItem = null;
        for (var i = 0; i < slots.MergeItemSlots.Length; i++)
        {
            slots.MergeItemSlots[i]?.SetSelected(false);
            slots.MergeItemSlots[i] = null;
        }
        slots.MergeRequirement = null;
        OnCraftingRuleChanged?.Invoke();
    }

    /// <summary>Clears the table if more copies of a piece lie on it than are left.</summary>
    public void DropMissing(PlayerItem item)
    {
        var onTable = m_craftingSlots.MergeItemSlots.Append(m_craftingSlots.PrimaryItem)
            .Count(copy => ReferenceEquals(copy?.PlayerItem, item));
        if (onTable <= item.Count)
            return;
        ClearAllSlots();
        RefreshUI();
    }

    public void RefreshUI()
    {
        CraftingSlotsComposite.Show(m_craftingSlots);
        var isChosen = m_craftingSlots.PrimaryItem is not null;
        EmptyStateParent.SetActive(!isChosen);
        ChosenStateParent.SetActive(isChosen);
        MergeButton.SetButtonState(IsMergeSlotFull() ? ButtonState.CTA : ButtonState.Disabled);
    }

    public void OnMergePressed()
    {
        if (IsMergeSlotFull())
            MergingConfirmationPopup.Open(m_craftingSlots);
    }

    protected override void OnEnable()
    {
        MergeButton.OnButtonPressed += OnMergePressed;
        LocalisationManager.OnLanguageChangedEvent += RefreshUI;
        RefreshUI();
    }

    protected override void OnDisable()
    {
        MergeButton.OnButtonPressed -= OnMergePressed;
        LocalisationManager.OnLanguageChangedEvent -= RefreshUI;
    }
}
