/*
 * Lays out the pieces of the interface kit at fixed places on a canvas and builds a sample popup,
 * both for KitTests. BuildPieces works from top to bottom, running through button states, card
 * looks and bar fills in loops, and leaves the two rows of tabs to BuildTabs. Nothing is asserted
 * here, but KitTests reads colours at fixed points of the photographed page and clicks at fixed
 * points of the popup. Moving or resizing a piece therefore means checking those points too.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>Every piece of the kit in every state, to be looked at.</summary>
internal static class KitPage
{
    public static void BuildPieces(SceneObject canvas)
    {
        Kit.CurrencyCounter(canvas, 24, 24, 408, 76, CurrencyType.Soft).CurrencyValueText!.Text = "4.18 bb";
        Kit.CurrencyCounter(canvas, 456, 24, 288, 76, CurrencyType.Premium).CurrencyValueText!.Text = "1,250";
        Kit.Badges(Kit.IconButton(canvas, 944, 20, 112, 84, "icon_menu", 60))
            .ShowNotificationType(UINotificationType.Exlamation, false);

        // Both arrays are read with the same index, so they must stay equally long.
        var states = new[] { ButtonState.Standard, ButtonState.CTA, ButtonState.Disabled };
        var badges = new[] { UINotificationType.Exlamation, UINotificationType.Number, UINotificationType.New };
        for (var i = 0; i < states.Length; i++)
        {
            // Columns start at 40, 380 and 720. The widest button is 310, which leaves a gap of 30
            // between neighbours.
            var x = 40 + i * 340;
            Kit.Button(canvas, x, 140, 310, 116, "Claim", states[i]);
            var priced = Kit.Button(canvas, x, 290, 302, 148, "LevelUp", states[i]);
            priced.SetCostCurrency(CurrencyType.Soft);
            priced.SetCost(873_210_000, shouldUseClickerNumber: true);
            priced.SetSecondaryTextDirectly("+<sprite name=FPS>3.69 B");
            var handler = Kit.Badges(priced);
            // The value is set on the Number badge for each button, but only the one in the middle
            // shows that badge.
            handler.SetNotificationValue(UINotificationType.Number, "2");
            handler.ShowNotificationType(badges[i], false);
            var free = Kit.Button(canvas, x, 470, 302, 148, "Unlock", states[i]);
            free.SetCostCurrency((CurrencyType)(i + 1));
            // Costs are 0, 20 and 40, so the first button has the case of a price of nothing.
            free.SetCost(i * 20, shouldUseClickerNumber: false);
            Kit.RoundButton(canvas, 100 + i * 140, 700, 116, "icon_camera", states[i]);
        }

        var waiting = Kit.Button(canvas, 500, 650, 260, 116, "Claim");
        waiting.SetSpinner(true);
        Kit.CloseButton(canvas, 850, 700);
        Kit.Button(canvas, 920, 660, 130, 84, "Max");

        string[] cards = ["card", "card_gold", "card_me", "card_next", "card_chosen", "card_party"];
        for (var i = 0; i < cards.Length; i++)
        {
            // The integer division comes before the multiplication: cards 0 and 1 stand at y 800,
            // 2 and 3 at 980, 4 and 5 at 1160, with x changing between 32 and 552.
            var row = Kit.Card(canvas, 32 + i % 2 * 520, 800 + i / 2 * 180, 500, 168, cards[i]);
            var window = Kit.Portrait(row, 14, 11, 140, Colour.Html("#DCEBFA"));
            Kit.Picture(window, -20, 0, 166, 166, "ui/tab_icon_idle");
            Kit.Line(row, 176, 48, 300, TextLook.Bold(36)).Text = "Butterscotch";
            Kit.Line(row, 176, 84, 300, TextLook.Reading(29).Soft).Text = "Level 312";
            // The six cards show the bar from empty, at 0, to full, at 1.
            Kit.ProgressBar(row, 176, 130, 300, 24).FillAmount = 0.2f * i;
        }

        string[] fills = ["progress_fill", "progress_fill_food", "progress_fill_gold", "progress_fill_alert"];
        for (var i = 0; i < fills.Length; i++)
        {
            var bar = Kit.ProgressBar(canvas, 40, 1360 + i * 76, 500, 62, fills[i]);
            bar.FillAmount = 0.3f + 0.2f * i;
            // The label hangs on the parent of the returned object, not on that object, whose fill
            // amount changes. It has the size that was given to the bar.
            Kit.Label(bar.Object.Parent!, 0, 0, 500, 62, TextLook.White(38, KitColours.OnBar)).Text = $"{3 + i} / 10";
        }
        Kit.Pill(canvas, 660, 1390, 130).Text = "2h 14m";
        Kit.Pill(canvas, 800, 1390, 120, look: "pill_hot").Text = "x3";
        Kit.Pill(canvas, 940, 1390, 130, look: "pill_light").Text = "x96";
        Kit.Header(canvas, 570, 1440, 480, 120, "Outfits");
        BuildTabs(canvas, 1700, 90, "tab");
        BuildTabs(canvas, 1810, 84, "subtab");
        var locked = Kit.Badges(canvas, 660, 1620);
        locked.SetNotificationValue(UINotificationType.Unlock, "<sprite name=Lock>32");
        locked.ShowNotificationType(UINotificationType.Unlock, false);
    }

    /// <summary>
    /// Builds one bar of three tabs in the given look, with one tab open, one closed and one
    /// disabled.
    /// </summary>
    private static void BuildTabs(SceneObject canvas, float y, float height, string look)
    {
        var bar = Kit.Area(canvas, 0, y, 1080, height).Add<UberTabHandler>();
        string[] texts = ["Cats", "Powers", "Outfits"];
        for (var i = 0; i < texts.Length; i++)
            Kit.Tab(bar, 40 + i * 260, 0, 240, height, texts[i], Kit.Area(canvas, 0, 0, 1, 1), look: look);
        // Tabs are found by object name, which is the text key they were made with, so a changed
        // key in the array must be changed here as well.
        bar.Object.Find("Outfits")!.Get<UberTab>()!.SetButtonState(ButtonState.Disabled);
        // Opens the first tab through the handler, by the call that takes a pressed tab, as no
        // pointer is at work on this page.
        bar.OnTabPressed(bar.Object.Find("Cats")!.Get<UberTab>()!);
    }

    /// <summary>
    /// Places inside the popup count from the corner of its panel. Leave, at 40, 530 in a panel at
    /// 80, 560, begins at 120, 1090 on the canvas, and KitTests clicks it there.
    /// </summary>
    public static KitPopup BuildPopup(SceneObject canvas)
    {
        var popup = Kit.Popup(canvas, 80, 560, 920, 700, "ExitH");
        Kit.Label(popup.Panel, 70, 120, 780, 60, TextLook.Bold(40)).Text = "A friend for every chair";
        Kit.Label(popup.Panel, 70, 190, 780, 130, TextLook.Reading(34).Soft).Text =
            "Captain Kipper has packed his spoon and would like to sit in your front row.";
        Kit.Button(popup.Panel, 40, 530, 408, 116, "Leave");
        Kit.Button(popup.Panel, 472, 530, 408, 116, "Stay", ButtonState.CTA);
        return popup;
    }
}
