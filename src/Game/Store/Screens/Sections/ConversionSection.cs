/*
 * Lists the packs of one Conversion, which the derived class names. Its Build calls AddPacks to
 * make the tiles, and a tile's index is also the pack's number for reward, cost, bought mark and
 * purchase. Refresh rewrites the tiles on enabling and whenever the StoreBoostsManager reports a
 * change.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Store;

/// <summary>Packs of coins, milk or seeds for gems, each once a day.</summary>
internal abstract class ConversionSection : ShopSection
{
    private readonly List<GoodsTile> m_packs = [];

    protected abstract Conversion Conversion { get; }

    public override void Refresh()
    {
        var purchased = Store.StoreBoostsManager.GetPurchased(Conversion);
        for (var i = 0; i < m_packs.Count; i++)
        {
            // Without a reward the amount stays as it was, while cost and bought mark are still
            // updated.
            if (StoreBoostsManager.GetReward(Conversion, i) is { } reward)
            {
                ShopParts.WriteAmount(
                    m_packs[i].Amount, reward.GetPrimaryType(), StoreBoostsManager.GetAmount(reward), hasIcon: Conversion == Conversion.Seeds);
            }

            m_packs[i].SetCost(StoreBoostsManager.GetCost(Conversion, i));
            m_packs[i].SetBought(purchased[i]);
        }
    }

    protected override void OnEnable()
    {
        Store.StoreBoostsManager.Changed += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        // The store may be gone before this section is disabled, and then there is nothing left to
        // unsubscribe from.
        if (StoreManager.Instance is { } store)
            store.StoreBoostsManager.Changed -= Refresh;
    }

    protected void AddPacks(string icon, string title, float width, float gap, float height, Func<int, string> picture)
    {
        Height = ShopParts.TitleHeight + height + 4;
        ShopParts.Title(Object, icon, title);
        ShopParts.TimeOfNews(Object, static () => Store.StoreBoostsManager.ExpiryTime);
        for (var i = 0; i < Store.StoreBoostsManager.GetPurchased(Conversion).Count; i++)
        {
            // A for loop has one variable for all turns. Without this copy, every tile would buy
            // with the index the loop ended on.
            var pack = i;
            m_packs.Add(GoodsTile.Create(
                Object, new Rect(i * (width + gap), ShopParts.TitleHeight, width, height), picture(i),
                () => Store.StoreBoostsManager.Purchase(Conversion, pack)));
        }
    }
}
