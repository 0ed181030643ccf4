using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>How many levels a cat's button offers and buys, by the player's choice of how many at a time.</summary>
internal static class GeneratorOffer
{
    public static double Balance => ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.Soft).Value;

    private static double Choice => ClickerEngine.Instance!.MultiBuy.GetMultiBuyValue();

    public static bool IsSingle => Choice == 1;

    /// <summary>What the button says: up to the next round number, and always one at least.</summary>
    public static double LevelsShown(BaseGenerator generator)
    {
        var levels = Choice switch
        {
            1 => 1,
            MultiBuy.Max => generator.GetMultiBuyMax(Balance, useLevelCap: true),
            var several => Math.Min(generator.GetMultiBuyRoundedValue(several), generator.AvailableLevels())
        };
        return Math.Max(1, levels);
    }

    /// <summary>What a press asks for; with "Max" that can be none.</summary>
    public static double LevelsWanted(BaseGenerator generator)
    {
        var choice = Choice;
        return choice == MultiBuy.Max ? generator.GetMultiBuyMax(Balance, useLevelCap: true) : choice;
    }
}
