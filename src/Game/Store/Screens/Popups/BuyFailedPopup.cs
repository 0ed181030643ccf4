/*
 * Tells the player that stamps are missing, in one of two wordings. Open works out whether enough
 * stamps will have come before the price ends, and that one answer picks the sentence, the extra
 * line, the button's text and the place of the stamp row. The button only closes the popup,
 * whichever text it bears.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>Tells how many stamps are missing. Nothing was taken. It speaks of waiting only if the price lasts so long.</summary>
internal sealed class BuyFailedPopup : NestedPopup
{
    private const float c_keptHeight = 44;

    private SceneObject m_goods = null!;
    private GameText m_missing = null!;
    private GameText m_kept = null!;
    private StampRow m_stamps = null!;
    private UberButton m_waitButton = null!;
    private CatVisualSetupUI m_cat = null!;

    public static BuyFailedPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<BuyFailedPopup>(canvas, 100, 450, 880, 992, "IAP_FailedHeader");
        popup.Build(panel);
        return popup;
    }

    /// <param name="end">Until then it costs that price.</param>
    public void Open(int price, string picture, DateTime end)
    {
        // Reaching the price exactly is enough. With a price of 10, a count of 10 before the end
        // makes waiting worthwhile, while 9 means that the price is gone too soon.
        var isWorthTheWait = PawStamps.CountBefore(end) >= price;
        PopupGoods.Show(m_goods, picture, 250);
        m_cat.ShowDressed(null);
        m_stamps.Show(PawStamps.Count, price);
        // Without the line below it, the row moves down by half that line's height, 44 / 2 = 22,
        // so that the card doesn't look empty at the bottom.
        m_stamps.Rect.SetTop(isWorthTheWait ? 0 : c_keptHeight / 2);
        // With 7 stamps and a price of 10 this says 3. It makes sense only while the price is
        // above the count.
        LocalizationUtil.SetText(m_missing, isWorthTheWait ? "IAP_FailedDesc" : "IAP_FailedTooLate", ShopParts.Stamps(price - PawStamps.Count));
        m_kept.Object.SetActive(isWorthTheWait);
        m_waitButton.SetText(isWorthTheWait ? "IAP_FailedButton" : "IAP_FailedLeave");
        OpenScreen();
    }

    protected override void AddEvents() => m_waitButton.OnButtonPressed += CloseScreen;

    protected override void RemoveEvents() => m_waitButton.OnButtonPressed -= CloseScreen;

    private void Build(SceneObject panel)
    {
        Kit.Glow(panel, 60, 60, 760, 460, Colour.Html("#CDEBFB"));
        m_cat = ScreenCats.Seat(panel, 350, 500, 360 * ScreenCats.WidthOfHeight, CatClips.Crying);
        m_goods = Kit.Area(panel, 530, 250, 250, 250, "Goods");
        m_missing = Kit.CentredLine(panel, 440, 562, 780, TextLook.Bold(46));
        var card = Kit.Card(panel, 40, 600, 800, 166);
        m_stamps = StampRow.Create(card, 62, 58, 65, 75);
        // Its text never changes, so Open only shows or hides it.
        m_kept = Kit.CentredLine(card, 400, 138, 740, TextLook.Reading(32).Soft, "IAP_FailedKept");
        m_waitButton = Kit.Button(panel, 210, 800, 460, 136, "IAP_FailedButton", ButtonState.CTA);
    }
}
