/*
 * Shows the album one page at a time: the level of each owned sticker, the bonus of the page and a
 * border coloured by its best sticker. StickerCollectionScene sets the parts before the screen can
 * be refreshed. Refreshing and turning both end in OpenCurrentPage, which reads the page and the
 * player's stickers anew, so the page index is the only state kept here between calls.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The album: a few stickers on each page, and what they bring together.</summary>
public sealed class StickerCollectionScreen : ScreenBase
{
    private const float c_turnSeconds = 0.25f;

    /// <summary>
    /// By the level of the best sticker on the page. The last entry also switches the rainbow on,
    /// so adding a colour moves the level at which that happens.
    /// </summary>
    private static readonly Colour[] s_boarderRarityColours =
        [Colour.Html("#F7A08E"), Colour.Html("#9DB4E8"), Colour.Html("#FFC42E"), Colour.White];

    /// <summary>
    /// Counts from 0. RefreshScreen doesn't reset it, so a refresh stays on the same page.
    /// </summary>
    private int m_pageIndex;

    public UberButton NextPageButton { get; set; } = null!;

    public UberButton PreviousPageButton { get; set; } = null!;

    public UberButton InfoButton { get; set; } = null!;

    public GameText PageNumberText { get; set; } = null!;

    public StickerInfoPopup StickerInfoPopup { get; set; } = null!;

    public GameText CollectionBonusText { get; set; } = null!;

    public Image BoarderImage { get; set; } = null!;

    /// <summary>Around a page with a sticker of the highest level.</summary>
    public SceneObject Rainbow { get; set; } = null!;

    /// <summary>What turns with the page.</summary>
    public SceneObject Page { get; set; } = null!;

    public List<StickerUI> Stickers { get; } = [];

    private static List<StickerPage> Pages => VisualDatabasesManager.Instance!.StickerPages;

    private static LimitedTimeEventStickerManager Owned => LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager;

    /// <summary>What the owned stickers of a page multiply by; 0 without any.</summary>
    internal static double CollectionBonusValue(StickerPage page)
    {
        // Stickers that the player lacks come back as null, and OfType drops them.
        var owned = page.Stickers.Select(Owned.TryGetSticker).OfType<LimitedTimeEventSticker>().ToList();
        // The buffs multiply: values of 0.5 and 1 give 1.5 * 2 = 3. Without the check for an empty
        // list the result would be the seed, 1, which ShowBonus would present as a bonus.
        return owned.Count == 0 ? 0 : owned.Aggregate(1.0, static (bonus, sticker) => bonus * (1 + sticker.GetBuffValue));
    }

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void AddEvents()
    {
        NextPageButton.OnButtonPressed += NextPage;
        PreviousPageButton.OnButtonPressed += PreviousPage;
        InfoButton.OnButtonPressed += StickerInfoPopup.PopulateUI;
        Stickers.ForEach(sticker => sticker.OnStickerPressed += OnStickerPressed);
    }

    /// <summary>
    /// Mirrors AddEvents. Stickers left without a listener can't be pressed any more.
    /// </summary>
    protected override void RemoveEvents()
    {
        NextPageButton.OnButtonPressed -= NextPage;
        PreviousPageButton.OnButtonPressed -= PreviousPage;
        InfoButton.OnButtonPressed -= StickerInfoPopup.PopulateUI;
        Stickers.ForEach(sticker => sticker.OnStickerPressed -= OnStickerPressed);
    }

    protected override void RefreshScreen()
    {
        SetHeader("EventStickerCollectionHeader");
        OpenCurrentPage();
    }

    private void NextPage() => Turn(1);

    private void PreviousPage() => Turn(-1);

    private void Turn(int pages)
    {
        // Wraps at both ends. Adding the count keeps the remainder from being negative: back from
        // page 0 of 5 is (0 - 1 + 5) % 5 = 4. There must be at least one page, since a remainder
        // by zero throws.
        m_pageIndex = (m_pageIndex + pages + Pages.Count) % Pages.Count;
        OpenCurrentPage();
        // The new page is already in place when this starts; it then widens from a fifth to its
        // full width.
        Stage.Motions.Play(Page, c_turnSeconds,
            share => Page.Transform.ScaleTo(new Vector2(0.2f + 0.8f * share, 1)), Easing.OutQuad);
    }

    private void OpenCurrentPage()
    {
        var page = Pages[m_pageIndex];
        var best = 0;
        for (var i = 0; i < Stickers.Count; i++)
        {
            // A page may have fewer stickers than there are places: with 3 of them the fourth
            // place is hidden.
            Stickers[i].Object.SetActive(i < page.Stickers.Count);
            if (i >= page.Stickers.Count)
                continue;
            // -1 makes Show draw the empty place. It can't lower the best level, which starts at
            // 0, so a page without owned stickers gets the same border as one with level 0.
            var level = (int)(Owned.TryGetSticker(page.Stickers[i])?.Level ?? -1);
            Stickers[i].Show(page.Stickers[i], level);
            best = Math.Max(best, level);
        }

        PageNumberText.Text = UtilStringFormator.ValueDivider(m_pageIndex + 1, Pages.Count, withSpaces: true);
        foreach (var part in (ReadOnlySpan<SceneObject>)[PageNumberText.Object, NextPageButton.Object, PreviousPageButton.Object])
            part.SetActive(Pages.Count > 1);
        ShowBonus(page, CollectionBonusValue(page));
        // Levels above the last colour share it, which also keeps the index in range.
        best = Math.Min(best, s_boarderRarityColours.Length - 1);
        BoarderImage.Colour = s_boarderRarityColours[best];
        Rainbow.SetActive(best == s_boarderRarityColours.Length - 1);
    }

    /// <summary>The bonus applies to food and coins alike, so it is shown without an icon.</summary>
    private void ShowBonus(StickerPage page, double bonus)
    {
        // 0 means that none is owned. The hint then depends on whether at least one sticker of the
        // page is paid by a party.
        if (bonus > 0)
            LocalizationUtil.SetText(CollectionBonusText, "StickerCollectionBonusDesc", UtilStringFormator.FormatClickerNumber(bonus));
        else
            LocalizationUtil.SetText(CollectionBonusText, page.Stickers.Exists(IsFromParties) ? "StickerCollectionBonusDescNone" : "StickerCollectionBonusDescNoneMap");
    }

    private static bool IsFromParties(string sticker) =>
        App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().Definitions.Exists(party => party.StickerID == sticker);

    /// <summary>Only what the player has is explained.</summary>
    private void OnStickerPressed(StickerUI sticker)
    {
        // With -1 the popup looks up the player's own level.
        if (sticker.IsOwned)
            StickerInfoPopup.PopulateUI(sticker.ID, -1);
    }
}
