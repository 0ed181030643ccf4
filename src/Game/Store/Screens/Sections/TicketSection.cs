using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Tickets that skip cat breaks.</summary>
internal sealed class TicketSection : ProductSection
{
    /// <summary>Whether packs of tickets are sold now. The club can take them out of the shop.</summary>
    public static bool AreSold =>
        Has(FeatureID.AdSkipTickets) && App.DefinitionManager.GetSplitTestDatabase().HasFeature(FeatureID.AdSkipTickets);

    public override bool IsOpen => AreSold;

    protected override string Section => StoreCatalogue.Tickets;

    protected override void Build()
    {
        ShopParts.Title(Object, "currency_AdTicket", "StoreTicketsHeader");
        Kit.Label(Object, 500, 0, ShopParts.Width - 508, 68, TextLook.Reading(30).Soft, "StoreTicketsDesc", Alignment.MiddleRight);
        AddPacks(336, static pack => $"pack_tickets_{Math.Min(pack, 2) + 1}");
    }
}
