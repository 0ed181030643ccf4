using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Builds the cards of pieces. Lists make copies of them; a screen that shows a single piece can keep one as it is.</summary>
public static class ItemCells
{
    public const float Width = 333;
    public const float Height = 400;

    /// <summary>How fast the colours of a party piece's card rotate, in degrees a second.</summary>
    private const float c_partySpeed = 90;
    private const float c_middle = Width / 2;
    private const float c_widestParty = 140;

    private static readonly Colour s_wearer = Colour.Html("#8A2F5B");
    private static readonly Colour s_missing = Colour.Html("#8A5A6C");
    private static readonly Colour s_glow = Colour.Html("#FFE2A6");
    private static readonly Colour s_partyLight = Colour.Html("#E6D2FF");

    /// <summary>A card with a piece, its stars, who wears it, what it does, and a button to wear it.</summary>
    public static ItemUI NewOwned(SceneObject parent)
    {
        var cell = New<ItemUI>(parent, out var area);
        Kit.Card(area, 0, 0, Width, Height);
        cell.LimitedEditionCard = Kit.Card(area, 0, 0, Width, Height, "card_party");
        var colours = Kit.Shimmer(cell.LimitedEditionCard.Get<Image>()!);
        (colours.GradientRotationSpeed, colours.Gradient!.To) = (c_partySpeed, s_partyLight);

        cell.PopupButton = Kit.PictureButton(area, 14, 14, 305, 152, "About");
        Kit.Explain(cell.PopupButton, "EquippedBonus");
        AddWindow(cell, cell.PopupButton.ScaleParent!);
        cell.EquippedByText = AddWearer(area);
        AddTexts(cell, area);
        cell.EquipButton = Kit.Button(area, 16, 298, 301, 88, "Equip", ButtonState.CTA);
        cell.EquipButton.PreservesButtonState = true;
        cell.EquipButton.PrimaryText!.MaxSize = 38;
        Kit.Badges(cell.EquipButton);
        Kit.Teach(cell.EquipButton, "ItemEquip");
        area.SetActive(true);
        return cell;
    }

    /// <summary>The outline of a piece that is still to be found.</summary>
    public static ItemUILocked NewLocked(SceneObject parent)
    {
        var cell = New<ItemUILocked>(parent, out var area);
        Kit.Picture(area, 0, 0, Width, Height, "ui/item_missing");
        cell.Picture = ItemPicture.Add(area, c_middle, 108, 136);
        cell.Picture.Image.Colour = Colour.White with { A = 0.38f };
        cell.NameText = Kit.Label(area, 16, 196, Width - 32, 82, TextLook.Bold(30) with { Colour = s_missing });
        Kit.Label(area, 16, 276, Width - 32, 50, TextLook.Reading(26) with { Colour = s_missing }, "Unowned");
        area.SetActive(true);
        return cell;
    }

    /// <summary>A card whose button leads to the shop.</summary>
    public static ItemUICarrot NewCarrot(SceneObject parent)
    {
        var cell = New<ItemUICarrot>(parent, out var area);
        Kit.Card(area, 0, 0, Width, Height).Get<Image>()!.Colour = Colour.Html("#FFEBCB");
        Kit.Icon(area, 125, 132, 150, "capsule_rainbow");
        Kit.Icon(area, 212, 146, 150, "capsule_gold");
        Kit.Label(area, 16, 220, Width - 32, 76, TextLook.Bold(28), "MoreItems");
        cell.GoToGachaButton = Kit.Button(area, 16, 298, 301, 88, "MoreItemsButton");
        cell.GoToGachaButton.PrimaryText!.MaxSize = 36;
        area.SetActive(true);
        return cell;
    }

    /// <summary>A white capsule in any colour that is as wide as its text.</summary>
    internal static GameText Capsule(SceneObject parent, float centreX, float centreY, float widest, float height, Colour colour, TextLook look, string key = "")
    {
        var capsule = Kit.Piece(parent, centreX - widest / 2, centreY - height / 2, widest, height, "pill_white");
        capsule.Colour = colour;
        var text = Kit.Label(capsule.Object, 0, 0, widest, height, look, key);
        Kit.Hug<HorizontalLayoutGroup>(capsule.Object, new Padding(12, 18, 0, 0));
        return text;
    }

    /// <summary>A capsule with the cat that wears a piece, hidden while it is free.</summary>
    internal static GameText Wearer(SceneObject parent, float centreX, float centreY, float widest, float height = 44)
    {
        var name = Capsule(parent, centreX, centreY, widest, height, s_wearer, new TextLook(26, Colour.White));
        // Small enough for the longest word of any cat's name, which would be broken otherwise.
        name.MinSize = 16;
        return name;
    }

    internal static void ShowWearer(GameText capsule, string? name)
    {
        capsule.Object.Parent!.SetActive(name is not null);
        capsule.Text = RichTextIconFormatter.FormatCatIcon(name ?? "");
    }

    /// <summary>Creates an inactive card, to be activated when it is complete.</summary>
    private static T New<T>(SceneObject parent, out SceneObject area) where T : ScrollGridObject, new()
    {
        area = Kit.Area(parent, 0, 0, Width, Height, typeof(T).Name);
        area.SetActive(false);
        return area.Add<T>();
    }

    private static void AddWindow(ItemUI cell, SceneObject window)
    {
        Kit.Piece(window, 0, 0, 305, 152, "card_window");
        Kit.Glow(window, 42, 10, 220, 132, s_glow);
        cell.Picture = ItemPicture.Add(window, 152, 72, 116);
        // Shrinks towards its upper edge to make room for the wearer's name.
        cell.Picture.Rect.Pivot = new Vector2(0.5f, 1);
        cell.Picture.Rect.PlaceFromTop(94, 14, 116, 116);
        cell.StarLevelText = Kit.Label(window, 10, 6, 190, 40, TextLook.Bold(30), alignment: Alignment.MiddleLeft);
        Kit.Icon(window, 279, 26, 44, "icon_info");
        var party = Kit.Piece(window, 0, 0, c_widestParty, 44, "badge_party").Object;
        party.Rect.Pivot = new Vector2(0, 0.5f);
        party.Rect.PlaceFromTop(10, 106, c_widestParty, 44);
        Kit.Label(party, 0, 0, c_widestParty, 38, new TextLook(26, Colour.White), "PartyPill");
        Kit.Hug<HorizontalLayoutGroup>(party, new Padding(14, 14, 0, 6), narrowest: 90);
        cell.LimitedEditionBadge = party;
    }

    private static GameText AddWearer(SceneObject area)
    {
        var text = Wearer(area, c_middle, 148, 290);
        text.Object.Parent!.SetActive(false);
        return text;
    }

    private static void AddTexts(ItemUI cell, SceneObject area)
    {
        var texts = Kit.Area(area, 12, 170, 309, 126, "Texts");
        cell.NameText = Kit.Label(texts, 0, 0, 309, 40, TextLook.Bold(30));
        cell.DescriptionText = Kit.Label(texts, 0, 0, 309, 34, TextLook.Reading(26).Soft);
        // Some scripts have taller letters than the font says.
        cell.NameText.Object.Add<LayoutElement>().MinHeight = 48;
        cell.DescriptionText.Object.Add<LayoutElement>().MinHeight = 44;
        var column = texts.Add<VerticalLayoutGroup>();
        column.Spacing = -9;
        column.ChildAlignment = Alignment.MiddleCentre;
        column.ControlsChildWidth = column.ExpandsChildWidth = column.ControlsChildHeight = true;
    }
}
