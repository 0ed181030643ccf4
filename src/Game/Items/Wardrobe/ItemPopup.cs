using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>One piece on the player's cat, and what it does for that cat or for a hired one; or an outfit on a hired one.</summary>
public sealed class ItemPopup : NestedPopup
{
    private const float c_slide = 40;
    private const float c_dot = 18;
    private const float c_slideSeconds = 0.18f;
    private const float c_effectHeight = 190;

    /// <summary>How far the effect moves down where nothing stands below it.</summary>
    private const float c_effectAlone = 30;

    private static readonly Colour s_dot = Colour.Html("#E9B98C");

    private ItemDefinition? m_itemDefinition;
    private double m_starLevel;
    private bool m_isShowingBaseBuff = true;

    public CatVisualSetupUI CatSetup { get; private set; } = null!;

    public GameText WearingBonusHeader { get; private set; } = null!;

    public GameText DescriptionText { get; private set; } = null!;

    /// <summary>Explains how a bite is calculated, below a bonus for the player's own bites.</summary>
    public GameText BiteRule { get; private set; } = null!;

    public GameText StarLevelText { get; private set; } = null!;

    public UberButton NextBuffButton { get; private set; } = null!;

    public UberButton PreviousBuffButton { get; private set; } = null!;

    /// <summary>Shown only for pieces from parties: a badge and a background in other colours.</summary>
    public List<SceneObject> EventObjects { get; } = [];

    private SceneObject Effect { get; set; } = null!;

    /// <summary>The first for the player's cat, the second for hired ones.</summary>
    private List<RoundedArea> Dots { get; } = [];

    public static ItemPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<ItemPopup>(canvas, 80, 300, 920, 1040, "");
        popup.Build(panel);
        return popup;
    }

    public void Initialize(PlayerItem item) => Initialize(item.ItemDefinition, item.StarLevel);

    public void Initialize(ItemDefinition itemDefinition, double starLevel) =>
        Initialize(itemDefinition, starLevel, itemDefinition.EventOnly);

    /// <summary>Shows a piece that a bowl may hold. One from a party's bowl counts as a party piece.</summary>
    public void Initialize(GachaEntryDefinition entry)
    {
        if (entry.GetItemDefinition is { } item)
            Initialize(item, entry.StarLevel, entry.IsEventDefinition || item.EventOnly);
    }

    /// <summary>Shows a whole outfit, which only hired cats wear.</summary>
    public void Initialize(ItemFanDefinition outfit)
    {
        SetHeader(LocalizationUtil.GetNameLocalizationID(outfit.ID));
        CatSetup.ShowGuest(outfit);
        ShowParts(outfit.EventOnly, hasTwoEffects: false);
        LocalizationUtil.SetText(WearingBonusHeader, "EquippedBonusFan");
        DescriptionText.Text = BuffDescriptionPopulator.GetItemFanBuffDescription(outfit, DescriptionText.Colour);
        ShowBiteRule(false);
        StarLevelText.Text = "";
        OpenScreen();
    }

    public void ToggleBuff()
    {
        m_isShowingBaseBuff = !m_isShowingBaseBuff;
        ShowBuffText();
        var way = m_isShowingBaseBuff ? -c_slide : c_slide;
        Stage.Motions.Play(DescriptionText, c_slideSeconds, share => Slide(way * (1 - share)), Easing.OutQuad);
    }

    protected override void AddEvents()
    {
        NextBuffButton.OnButtonPressed += ToggleBuff;
        PreviousBuffButton.OnButtonPressed += ToggleBuff;
    }

    protected override void RemoveEvents()
    {
        NextBuffButton.OnButtonPressed -= ToggleBuff;
        PreviousBuffButton.OnButtonPressed -= ToggleBuff;
    }

    private void Initialize(ItemDefinition itemDefinition, double starLevel, bool isFromParty)
    {
        (m_itemDefinition, m_starLevel) = (itemDefinition, starLevel);
        ShowParts(isFromParty, hasTwoEffects: true);
        SetHeader(LocalizationUtil.GetNameLocalizationID(itemDefinition.ID));
        CatSetup.SetCatStyle(ClickerEngine.Instance?.BaseClickerGenerator, forceBaseCat: true);
        CatSetup.ResetItems();
        CatSetup.SetCatItem(itemDefinition);
        ShowBuffText();
        ItemTexts.WriteStars(StarLevelText, starLevel);
        OpenScreen();
    }

    private void ShowParts(bool isFromParty, bool hasTwoEffects)
    {
        foreach (var part in EventObjects)
            part.SetActive(isFromParty);
        foreach (var part in (ReadOnlySpan<SceneObject>)[PreviousBuffButton.Object, NextBuffButton.Object, .. Dots.Select(static dot => dot.Object)])
            part.SetActive(hasTwoEffects);
    }

    private void ShowBuffText()
    {
        LocalizationUtil.SetText(
            WearingBonusHeader, m_isShowingBaseBuff ? "EquippedBonus" : "EquippedBonusFan");
        DescriptionText.Text = ItemTexts.Effect(m_itemDefinition!, m_starLevel, !m_isShowingBaseBuff, DescriptionText.Colour);
        var isForBites = BuffDescriptionPopulator.IsForOwnBites(
            m_isShowingBaseBuff ? m_itemDefinition!.EquippedSkillID : m_itemDefinition!.EquippedFanSkillID);
        ShowBiteRule(isForBites);
        Dots[0].Colour = m_isShowingBaseBuff ? KitColours.Header : s_dot;
        Dots[1].Colour = m_isShowingBaseBuff ? s_dot : KitColours.Header;
    }

    private void ShowBiteRule(bool isShown)
    {
        BiteRule.Object.SetActive(isShown);
        Effect.Rect.PlaceFromTop(0, isShown ? 0 : c_effectAlone, 660, c_effectHeight);
    }

    private void Slide(float x)
    {
        foreach (var text in (ReadOnlySpan<GameText>)[WearingBonusHeader, DescriptionText])
            text.Rect.AnchoredPosition = text.Rect.AnchoredPosition with { X = x };
    }

    private void Build(SceneObject panel)
    {
        const float Middle = 460;
        var face = Kit.Piece(panel, 0, 0, 920, 1040, "panel_party").Object;
        face.SiblingIndex = 0;
        face.Rect.Stretch();
        EventObjects.Add(face);

        Kit.Rays(panel, Middle, 380, 640, Colour.Html("#FFE3B0"));
        Kit.Glow(panel, 100, 60, 720, 640);
        const float RugScale = 0.72f;
        var stage = Kit.Area(panel, 0, 0, 920, 980, "Stage");
        Kit.KeepFacing(stage);
        CatRoom.AddRug(stage, Middle - 540 * RugScale, 596 - 650 * RugScale, RugScale);
        CatSetup = ScreenCats.Seat(stage, Middle, 600, 520 * ScreenCats.WidthOfHeight);
        CatSetup.Get<CatDrawing>()!.DrawsAhead = true;

        StarLevelText = Kit.Label(panel, 160, 636, 600, 60, TextLook.Bold(50));
        EventObjects.Add(PartyBadge.Add(panel, 32, 95));

        var card = Kit.Card(panel, 130, 716, 660, c_effectHeight + 2 * c_effectAlone);
        Effect = Kit.Area(card, 0, 0, 660, c_effectHeight, "Effect");
        WearingBonusHeader = Centred(Effect, 22, 52, TextLook.Reading(TextLook.Body).Soft);
        DescriptionText = Centred(Effect, 72, 72, TextLook.Bold(46));
        BiteRule = Kit.Label(card, 24, 138, 612, 100, TextLook.Reading(TextLook.Small).Soft, "BiteRule");
        PreviousBuffButton = ArrowButton.Add(panel, 66, 836, isForward: false);
        NextBuffButton = ArrowButton.Add(panel, 854, 836, isForward: true);
        foreach (var x in (ReadOnlySpan<float>)[Middle - 14, Middle + 14])
        {
            var dot = Kit.Area(panel, x - c_dot / 2, 989 - c_dot / 2, c_dot, c_dot, "Dot").Add<RoundedArea>();
            (dot.Radius, dot.IsRaycastTarget) = (c_dot / 2, false);
            Dots.Add(dot);
        }
    }

    /// <summary>A line whose place is measured from the middle, so that it can slide.</summary>
    private static GameText Centred(SceneObject card, float y, float height, TextLook look)
    {
        var text = Kit.Label(card, 20, y, 620, height, look);
        text.Rect.AnchorMin = text.Rect.AnchorMax = new Vector2(0.5f, 1);
        text.Rect.AnchoredPosition = new Vector2(0, -y - height / 2);
        return text;
    }
}
