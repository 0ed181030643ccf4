using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.SaveStore.Benchmarks;

/// <summary>The profile of somebody who has played for years: about 200 KB before it is packed.</summary>
internal static class LongTimePlayer
{
    public static object[] Fill(ClickerPlayerProfileSave profile)
    {
        var random = new Random(1);
        for (var type = CurrencyType.Soft; type < CurrencyType.Count; type++)
            profile.WalletSave.WalletCurrencies.Add(new WalletCurrency(type, random.NextDouble() * 1e12));
        for (var i = 0; i < 100; i++)
        {
            profile.ClickerPlayerProfileGenerators.IdleGenerators.Add(new GeneratorSave
            {
                ID = $"generator_idle_{i}",
                Level = random.Next(5000),
                BuffUnlockedCount = random.Next(40),
                FanEquippedItems = [.. Enumerable.Range(0, 4).Select(_ => new ItemMapping($"item_{random.Next(999)}", random.Next(5)))],
            });
        }

        for (var i = 0; i < 2000; i++)
            profile.ClickerPlayerProfileItems.OwnedItems.Add(new PlayerItemSaveData($"outfit_piece_{i}", random.Next(99), i % 5));
        for (var i = 0; i < 1500; i++)
            profile.ClickerPlayerProfileTracking.PurchaseHistory.Add(new TrackingIAPDefinition($"offer_{i}", $"reward_{i}", i % 9));
        for (var i = 0; i < 400; i++)
            profile.ClickerProfileEventStickers.Stickers.Add(new StickerSave($"sticker_{i}", random.Next(5)));

        return
        [
            profile.WalletSave,
            profile.ClickerPlayerProfileGenerators,
            profile.ClickerPlayerProfileItems,
            profile.ClickerPlayerProfileTracking,
            profile.ClickerProfileEventStickers,
        ];
    }
}
