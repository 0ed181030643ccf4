/*
 * Places the cards of the two boosts in the shop and fills them from the current party's
 * LimitedTimeEventBoostManager. Build makes the title, badge and cards that the other methods rely
 * on. Each time the section is enabled, Refresh hands over the boosts anew, and a badge may be set
 * beside the title until the section is disabled.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The shop's section with the boosts of a party, open while the player is at one.</summary>
internal sealed class LimitedTimeEventBoostUIManager : ShopSection
{
    private LimitedTimeEventBoostUI m_boostUIFPS = null!;
    private LimitedTimeEventBoostUI m_boostUICoins = null!;
    private UINotificationHandler m_notificationHandler = null!;
    private GameText m_title = null!;

    public override bool IsOpen => IsAtParty;

    public override void Refresh()
    {
        if (LimitedTimeEventsManager.Instance?.LimitedTimeEventBoostManager is not { } boosts)
            return;
        // The boosts are read again on each call because SetUpBoosts replaces the objects, and a
        // card would otherwise keep showing an old one.
        m_boostUIFPS.Initialize(boosts.BoostFPS);
        m_boostUICoins.Initialize(boosts.BoostCoins);
    }

    protected override void OnEnable()
    {
        Refresh();
        // Without a progression manager the comparison with 0 is false, so no mark appears.
        if (WorldProgressionManager.Instance?.CurrentProgressionData.WorldProgression == 0)
            MarkAsNew();
    }

    protected override void OnDisable() => m_notificationHandler.ToggleNotificationType(UINotificationType.New, false);

    /// <summary>The mark follows the title, which is longer in some languages.</summary>
    private void MarkAsNew()
    {
        // Switched on before the search below, which counts on finding a badge of this type.
        m_notificationHandler.ToggleNotificationType(UINotificationType.New, true);
        var mark = m_notificationHandler.Notifications.Find(static badge => badge.NotificationType == UINotificationType.New)!;
        var place = mark.NotificationParent!.Rect;
        // With the pivot at the left edge, X is where the mark begins, whatever its width.
        place.Pivot = new Vector2(0, 0.5f);
        // A title 200 wide puts the mark at 298. From 340 on it stays at 438, so a long title
        // can't push it further.
        place.AnchoredPosition = place.AnchoredPosition with { X = 98 + Math.Min(m_title.PreferredWidth, 340) };
    }

    protected override void Build()
    {
        // Room for the title and two cards of 318 with a gap of 16, which is why the second card
        // starts 334 below the first.
        Height = ShopParts.TitleHeight + 2 * 318 + 16;
        m_title = ShopParts.Title(Object, "icon_event", "EventBoostsHeader");
        Kit.Label(Object, 560, 0, ShopParts.Width - 568, 68, TextLook.Reading(31).Soft, "EventBoostsDesc", Alignment.MiddleRight);
        m_notificationHandler = Kit.Badges(Object, 470, 34);
        m_boostUIFPS = LimitedTimeEventBoostUI.Create(
            Object, ShopParts.TitleHeight, "buff_idle_output", Colour.Html("#FFD9DF"), Colour.Html("#F3A5B4"));
        m_boostUICoins = LimitedTimeEventBoostUI.Create(
            Object, ShopParts.TitleHeight + 334, "buff_coin_production", Colour.Html("#FFEDB8"), Colour.Html("#E6B45A"));
    }
}
