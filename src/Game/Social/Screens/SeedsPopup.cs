/*
 * Offers four kinds of seeds for one garden slot, each on a card. Open keeps the slot and a
 * callback, and RefreshPopupUI compares the cards with the wallet. Press closes the popup, then
 * opens the shop if the seeds are missing or else plants them, and runs the callback only if
 * PlantSeed returns true. One index from 0 to 3 stands for a kind in the cards, the currencies and
 * the seed packs.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Asks which seeds go into a pot. What comes of them stays a secret.</summary>
internal sealed class SeedsPopup : NestedPopup
{
    private const int c_kinds = 4;

    /// <summary>The last kind is never sold.</summary>
    private const int c_golden = 3;

    private readonly List<(Image Picture, GameText Count, UberButton Button, SceneObject Plants)> m_cards = [];
    private GardenSlot m_slot = null!;
    private Action m_planted = static () => { };

    public static SeedsPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<SeedsPopup>(canvas, 60, 330, 960, 1240, "SeedHeader");
        Kit.CentredLine(panel, 480, 112, 860, TextLook.Reading(33).Soft, "SeedDesc");
        // Fills two columns row by row: the last card, i = 3, lands at 488, 674.
        for (var i = 0; i < c_kinds; i++)
            popup.AddCard(panel, 40 + i % 2 * 448, 140 + i / 2 * 534, i);
        return popup;
    }

    public void Open(GardenSlot slot, Action planted)
    {
        (m_slot, m_planted) = (slot, planted);
        OpenScreen();
    }

    protected override void RefreshPopupUI()
    {
        var hasShop = SceneTable.Tabs.Contains(BottomBarButtonType.StoreTab);
        for (var i = 0; i < c_kinds; i++)
        {
            var (picture, count, button, plants) = m_cards[i];
            // Adding the index relies on the seed currencies following one another from SeedType1
            // on.
            var owned = ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.SeedType1 + i).Value;
            LocalizationUtil.SetText(count, "SeedOwned", UtilStringFormator.FormatNumber(owned));
            picture.Colour = Colour.White.WithAlpha(owned >= 1 ? 1 : 0.55f);
            plants.Get<CanvasGroup>()!.Alpha = owned >= 1 ? 1 : 0.55f;
            button.SetCost(owned >= 1 ? Garden.Instance.SeedPacks[i].GachaCost : null);
            button.SetText(owned >= 1 ? "Plant" : i == c_golden ? "SeedOnlyGift" : "GetSeeds");
            // Owned seeds can be planted. Missing ones lead to the shop, except for the golden
            // kind or while there is no store tab, when the button is disabled.
            button.SetButtonState(owned >= 1 ? ButtonState.CTA : i == c_golden || !hasShop ? ButtonState.Disabled : ButtonState.Standard);
        }
    }

    private void AddCard(SceneObject panel, float x, float y, int seeds)
    {
        var card = Kit.Card(panel, x, y, 432, 518);
        var window = Kit.Piece(card, 14, 14, 404, 262, "card_window").Object;
        Kit.Glow(window, 92, 0, 220, 210);
        var picture = Kit.Icon(window, 202, 90, 176, $"currency_SeedType{seeds + 1}");
        var plants = Kit.Fill(window, "Plants");
        plants.Add<CanvasGroup>();
        var kinds = App.DefinitionManager.GetSeedPackGachaDatabases()[seeds].Definitions;
        // Centres the row on 202, the middle of the window, with 112 between icons: three kinds
        // stand at 90, 202 and 314.
        for (var i = 0; i < kinds.Count; i++)
            Kit.Icon(plants, 202 + (i - (kinds.Count - 1) / 2f) * 112, 206, 98, $"pot_3_{kinds[i].ItemID}");
        Kit.CentredLine(card, 216, 326, 400, TextLook.Bold(36), $"{CurrencyType.SeedType1 + seeds}");
        var count = Kit.CentredLine(card, 216, 366, 400, TextLook.Reading(30).Soft);
        var button = Kit.Button(card, 24, 386, 384, 118, "Plant", ButtonState.CTA);
        button.OnButtonPressed += () => Press(seeds);
        m_cards.Add((picture, count, button, plants));
    }

    private void Press(int seeds)
    {
        CloseScreen();
        // Asks the wallet again instead of relying on what the card showed at the last refresh.
        if (ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.SeedType1 + seeds).Value < 1)
            GardenPage.OpenShop();
        else if (Garden.Instance.PlantSeed(m_slot, seeds))
            m_planted();
    }
}
