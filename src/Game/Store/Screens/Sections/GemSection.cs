/*
 * Sells the catalogue's gem packs with six pictures, so packs from index 5 on share pack_gems_6.
 */
namespace CrumbClub.Game.Store;

/// <summary>Gems for stamps.</summary>
internal sealed class GemSection : ProductSection
{
    protected override string Section => StoreCatalogue.Gems;

    protected override void Build()
    {
        ShopParts.Title(Object, "currency_Premium", "StoreGemsHeader");
        AddPacks(364, static pack => $"pack_gems_{Math.Min(pack, 5) + 1}");
    }
}
