using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A small card with one copy: in the list of what can be sewn, and on the sewing table.</summary>
public sealed class ItemSmallUI : ScrollGridObject
{
    public const float ListWidth = 156;

    /// <summary>Height as a share of the width.</summary>
    public const float Slimness = 1.12f;

    private const string c_noStars = "–";
    private const float c_wanted = 0.32f;

    private PlayerItem? m_requiredItem;
    private bool m_showRequiredIfNull;
    private bool m_shouldBadge;
    private bool m_isBuilt;

    public ItemCraftingUIManager.UniquePlayerItem? Item { get; private set; }

    /// <summary>Off, the card is only there to be looked at.</summary>
    public bool TakesPresses { get; set; } = true;

    public GameText StarText { get; private set; } = null!;

    public ItemPicture Picture { get; private set; } = null!;

    public UberButton Button { get; private set; } = null!;

    /// <summary>Shown while the place is empty; otherwise <see cref="UnDottedParent"/> is.</summary>
    public SceneObject DottedParent { get; private set; } = null!;

    public SceneObject UnDottedParent { get; private set; } = null!;

    public SceneObject DarkenParent { get; private set; } = null!;

    public SceneObject SelectedParent { get; private set; } = null!;

    public SceneObject SelectedCard { get; private set; } = null!;

    public SceneObject CanMergeBadge { get; private set; } = null!;

    public static ItemSmallUI Create(SceneObject parent, float x, float y, float width)
    {
        var height = MathF.Round(width * Slimness);
        var area = Kit.Area(parent, x, y, width, height, nameof(ItemSmallUI));
        area.SetActive(false);
        var cell = area.Add<ItemSmallUI>();
        cell.Build(width, height);
        area.SetActive(true);
        return cell;
    }

    public void Populate(ItemCraftingUIManager.UniquePlayerItem? item, PlayerItem? requiredItem, bool showRequiredIfNull)
    {
        if (m_isBuilt && ReferenceEquals(Item, item) && ReferenceEquals(m_requiredItem, requiredItem))
            return;
        (Item, m_requiredItem, m_showRequiredIfNull, m_isBuilt) = (item, requiredItem, showRequiredIfNull, true);
        UpdateUI();
    }

    public void UpdateUI()
    {
        SetDottedState(Item is null);
        Button.ToggleButtonComponent(TakesPresses && Item is not null);
        ItemTexts.WriteStars(StarText, Item?.PlayerItem.StarLevel ?? m_requiredItem?.StarLevel ?? 0);
        if (StarText.Text.Length == 0 && Item is not null)
            StarText.Text = c_noStars;
        var hint = m_showRequiredIfNull ? m_requiredItem?.ID : null;
        Picture.Show(Item?.PlayerItem.ID ?? hint);
        Picture.Image.Colour = Colour.White with { A = Item is null ? c_wanted : 1 };
    }

    public void SetDottedState(bool dotted)
    {
        DottedParent.SetActive(dotted);
        UnDottedParent.SetActive(!dotted);
    }

    /// <summary>A piece that can't join the others lies in the dark and takes no presses.</summary>
    public void SetDarkened(bool darkened)
    {
        DarkenParent.SetActive(darkened);
        var state = darkened ? ButtonState.Disabled : ButtonState.Standard;
        if (Button.ButtonState != state)
            Button.SetButtonState(state);
    }

    public void ShowCanMergeBadge(bool show)
    {
        CanMergeBadge.SetActive(show);
        m_shouldBadge = show;
    }

    public void HideBadge() => CanMergeBadge.SetActive(false);

    public void SetSelected(bool selected)
    {
        CanMergeBadge.SetActive(!selected && m_shouldBadge);
        SelectedParent.SetActive(selected);
        SelectedCard.SetActive(selected);
    }

    protected override void OnEnable() => Button.OnButtonPressed += OnPressed;

    protected override void OnDisable() => Button.OnButtonPressed -= OnPressed;

    protected override void OnCloned() => m_isBuilt = false;

    private void OnPressed()
    {
        EngineLog.Info("Small Item Button Pressed");
        CraftingUIManager.Instance?.OnItemUIPressed(this);
    }

    private void Build(float width, float height)
    {
        var (edge, window) = (MathF.Round(width * 0.06f), MathF.Round(height * 0.64f));
        Button = Kit.PictureButton(Object, 0, 0, width, height, "Piece");
        Button.PreservesButtonState = true;
        var look = Button.ScaleParent!;
        DottedParent = Kit.Picture(look, 0, 0, width, height, "ui/slot_missing").Object;
        UnDottedParent = Kit.Fill(look, "Card");
        Kit.Card(UnDottedParent, 0, 0, width, height);
        SelectedCard = Kit.Card(UnDottedParent, 0, 0, width, height, "card_chosen");
        Kit.Piece(UnDottedParent, edge, edge, width - 2 * edge, window, "card_window");
        Picture = ItemPicture.Add(look, width / 2, edge + window / 2, MathF.Round(width * 0.64f));
        StarText = Kit.Label(look, 4, edge + window, width - 8, height - window - 2 * edge - 4, TextLook.Bold((int)(width * 0.19f)));
        var dark = Kit.Card(look, 0, 0, width, height, "card");
        dark.Get<Image>()!.Colour = KitColours.Ink with { A = 0.5f };
        DarkenParent = dark;
        var mark = width * 0.3f;
        SelectedParent = Kit.Icon(look, width - mark * 0.24f, mark * 0.24f, 62, "mark_chosen").Object;
        CanMergeBadge = Kit.Icon(look, width - mark * 0.24f, mark * 0.24f, 62, "mark_merge").Object;
        foreach (var hidden in (ReadOnlySpan<SceneObject>)[SelectedParent, SelectedCard, DarkenParent, CanMergeBadge])
            hidden.SetActive(false);
    }
}
