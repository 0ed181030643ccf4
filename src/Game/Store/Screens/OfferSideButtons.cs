/*
 * Keeps a fixed set of buttons and fills them with the first running offers, rather than creating
 * a button per offer. Show assigns the offers to places at the start, whenever the offer manager
 * reports a change and after a change of mode. Button and timer look up their place in m_offers
 * when they are used, so they follow each new assignment.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Buttons beside the table for running offers, in the main mode only.</summary>
internal sealed class OfferSideButtons : Component
{
    /// <summary>More would cover the hired cats.</summary>
    private const int c_most = 2;

    private readonly List<UberButton> m_buttons = [];
    /// <summary>
    /// Place i belongs to m_buttons[i]; null means that the button is hidden.
    /// </summary>
    private readonly IAPOffer?[] m_offers = new IAPOffer?[c_most];
    private OfferManager? m_manager;

    public static void Create(SceneObject canvas)
    {
        var home = Kit.Area(canvas, 16, 338, SideButton.Size, SideButton.Size, "Offers");
        var buttons = home.Add<OfferSideButtons>();
        for (var i = 0; i < c_most; i++)
        {
            // The lambdas need their own copy: they would share `i`, which is 2 after the loop and
            // outside m_offers.
            var place = i;
            var picture = Kit.Icon(home, SideButton.Size / 2, 58, 100, "gift_basket");
            var button = SideButton.Create(home, $"Offer{i + 1}", picture, "pill_dark", out var time);
            Kit.Explain(button, "SpecialOffer");
            var timer = time.Object.Add<ShopTimer>();
            (timer.Label, timer.IsShort, timer.End) = (time, true, () => buttons.m_offers[place]?.ExpiryTime ?? default);
            button.OnButtonPressed += () => buttons.Open(place);
            // Hidden until Show finds an offer for it.
            button.Object.SetActive(false);
            buttons.m_buttons.Add(button);
        }
    }

    protected override void OnStart()
    {
        foreach (var button in m_buttons)
            SideButtonScreen.Instance?.AddButton(button.Object, SideButtonScreen.Side.Left, forceToTop: false);
        m_manager = StoreManager.Instance!.OfferManager;
        m_manager.Changed += Show;
        App.GameEventManager.OnModeChangeFinished += OnModeChangeFinished;
        Show();
    }

    protected override void OnDestroy()
    {
        // Null if OnStart never ran, and then there is nothing to unsubscribe from.
        if (m_manager is not null)
            m_manager.Changed -= Show;
        App.GameEventManager.OnModeChangeFinished -= OnModeChangeFinished;
    }

    private void OnModeChangeFinished(ModeType mode, ModeType previous) => Show();

    private void Open(int place)
    {
        if (m_offers[place] is { } offer)
            OfferScreen.Open(offer);
    }

    private void Show()
    {
        // Any other mode yields an empty list, which clears all places. With one offer running,
        // the second place gets null and its button is hidden.
        var offers = ModeManager.Current == ModeType.MainMode ? m_manager!.Running.Take(c_most).ToList() : [];
        for (var i = 0; i < c_most; i++)
        {
            m_offers[i] = offers.ElementAtOrDefault(i);
            m_buttons[i].Object.SetActive(m_offers[i] is not null);
        }
    }
}
