namespace CrumbClub.Game.Store;

/// <summary>Cats that can be hired for stamps. Those already hired are left out.</summary>
internal sealed class NeighbourSection : ShopSection
{
    private const float c_tileHeight = 506;

    private readonly List<(StoreProduct Product, NeighbourTile Tile)> m_tiles = [];

    /// <summary>Closed at a party: cats hired there are lost when it ends.</summary>
    public override bool IsOpen => !IsAtParty && m_tiles.Exists(static tile => IAPManager.IsForSale(tile.Product));

    public override void Refresh()
    {
        var place = 0;
        foreach (var (product, tile) in m_tiles)
        {
            var isForSale = IAPManager.IsForSale(product);
            tile.Object.SetActive(isForSale);
            if (!isForSale)
                continue;
            tile.Rect.PlaceFromTop(ShopParts.TileX(place++), ShopParts.TitleHeight, 328, c_tileHeight);
            tile.Show(product);
        }
    }

    protected override void OnEnable() => Refresh();

    protected override void Build()
    {
        Height = ShopParts.TitleHeight + c_tileHeight + 4;
        ShopParts.Title(Object, "icon_friends", "StoreFriendsHeader");
        foreach (var product in Store.Catalogue.GetSection(StoreCatalogue.Friends).Take(3))
            m_tiles.Add((product, NeighbourTile.Create(Object, c_tileHeight)));
    }
}
