using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The outfits of the day.</summary>
internal sealed class OutfitSection : ShopSection
{
    public FOMOStoreUI Pieces { get; private set; } = null!;

    public override bool IsOpen => Has(FeatureID.ItemCollection) && Store.FomoStoreManager.FomoItems.Count > 0;

    protected override void Build()
    {
        Height = ShopParts.TitleHeight + PieceOnSale.Height + 4;
        ShopParts.Title(Object, "tab_icon_outfits", "StoreOutfitsHeader");
        ShopParts.TimeOfNews(Object, static () => Store.FomoStoreManager.ExpiryTime);
        Pieces = FOMOStoreUI.Create(Object, 0, ShopParts.TitleHeight, "StorePieceBuy");
        Pieces.Initialize(Store.FomoStoreManager);
    }
}
