using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>A second shelf of clothes, for players with a Club Card.</summary>
internal sealed class MemberSection : ShopSection
{
    public FOMOStoreUI Pieces { get; private set; } = null!;

    public override bool IsOpen => Has(FeatureID.SubscriptionsFOMOStore) && ClubCard.IsMember
        && Store.SubscriptionsFOMOStoreManager.FomoItems.Count > 0;

    protected override void Build()
    {
        Height = ShopParts.TitleHeight + PieceOnSale.Height + 4;
        ShopParts.Title(Object, "icon_club_card", "OutfitsSubs");
        ShopParts.TimeOfNews(Object, static () => Store.SubscriptionsFOMOStoreManager.ExpiryTime);
        Pieces = FOMOStoreUI.Create(Object, 0, ShopParts.TitleHeight);
        Pieces.Initialize(Store.SubscriptionsFOMOStoreManager);
    }
}
