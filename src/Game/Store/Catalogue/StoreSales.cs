using CrumbClub.Online;

namespace CrumbClub.Game.Store;

/// <summary>What packs cost today. The club can write that one is cheaper for a while.</summary>
internal static class StoreSales
{
    private const string c_kind = "kind";
    private const string c_sale = "sale";
    private const string c_product = "product";
    private const string c_tier = "tier";

    /// <summary>The price in stamps. A sale announced by the club can only lower it, and not below 1.</summary>
    public static int PriceOf(IAPDefinition pack) => Find(pack).Price;

    /// <summary>The end of the sale that makes a pack as cheap as it is now.</summary>
    public static DateTime EndOf(IAPDefinition pack) => Find(pack).End;

    private static (int Price, DateTime End) Find(IAPDefinition pack)
    {
        var cheapest = (Price: pack.PriceTier, End: DateTime.MaxValue);
        foreach (var letter in CoreObjectManager.ServiceManager?.GetService<MessagingService>()?.AllMessages ?? [])
        {
            if (letter is { Type: MessageTypes.MessageTypeSale, Data: { } sale } && letter.ExpireAt > ShopClock.UtcNow
                && letter.StartAt <= ShopClock.UtcNow
                && sale.GetValueOrDefault(c_kind) is c_sale && sale.GetValueOrDefault(c_product) as string == pack.ProductId
                && Helpers.TryGetNumericValue(sale, c_tier, 0d, out var tier) && tier >= 1 && tier < cheapest.Price)
                cheapest = ((int)tier, letter.ExpireAt);
        }

        return cheapest;
    }
}
