using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A piece with a button that sells one copy of it.</summary>
public sealed class ItemSellUI : Component
{
    public const float Height = 188;

    public PlayerItem Item { get; private set; } = null!;

    public ItemPicture Picture { get; private set; } = null!;

    public GameText NameText { get; private set; } = null!;

    public GameText DescriptionText { get; private set; } = null!;

    public GameText OwnedCountText { get; private set; } = null!;

    public UberButton SellButton { get; private set; } = null!;

    /// <summary>A row for a piece, above all others.</summary>
    public static ItemSellUI Create(SceneObject list, PlayerItem item)
    {
        var card = Kit.Card(list, 0, 0, 1032, Height);
        card.SetActive(false);
        card.SiblingIndex = 0;
        var row = card.Add<ItemSellUI>();
        row.Item = item;
        row.Picture = ItemPicture.Add(Kit.Piece(card, 16, 14, 168, 153, "card_window").Object, 84, 76, 120);
        row.NameText = Kit.Label(card, 208, 14, 520, 50, TextLook.Bold(38), alignment: Alignment.MiddleLeft);
        Kit.Label(card, 208, 62, 300, 36, TextLook.Reading(TextLook.Small).Soft, "EquippedBonus", Alignment.MiddleLeft);
        row.DescriptionText = Kit.Label(card, 208, 94, 520, 42, TextLook.Bold(32), alignment: Alignment.MiddleLeft);
        row.OwnedCountText = Kit.Label(card, 208, 134, 520, 36, TextLook.Reading(TextLook.Small).Soft, alignment: Alignment.MiddleLeft);
        row.SellButton = Kit.Button(card, 752, 40, 256, 104, "Sell");
        row.SellButton.CostsSomething = true;
        row.UpdateUI();
        card.SetActive(true);
        return row;
    }

    public void UpdateUI()
    {
        NameText.Text = ItemTexts.Name(Item.ItemDefinition);
        DescriptionText.Text = ItemTexts.Effect(Item.ItemDefinition, Item.StarLevel, false, DescriptionText.Colour);
        LocalizationUtil.SetText(OwnedCountText, "Owned", Item.Count);
        Picture.Show(Item.ID);
        UpdateButtonState();
    }

    /// <summary>The button is highlighted only for spare copies, but sells the last one, too.</summary>
    public void UpdateButtonState() => SellButton.SetButtonState(Item.Count >= 2 ? ButtonState.CTA : ButtonState.Standard);

    protected override void OnEnable()
    {
        SellButton.OnButtonPressed += OnSellButtonPressed;
        LocalisationManager.OnLanguageChangedEvent += UpdateUI;
        UpdateUI();
    }

    protected override void OnDisable()
    {
        SellButton.OnButtonPressed -= OnSellButtonPressed;
        LocalisationManager.OnLanguageChangedEvent -= UpdateUI;
    }

    private void OnSellButtonPressed() => PlayerInventoryManager.Instance!.SellItem(Item);
}
