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
        var choice = Choice;
        if (choice <= 1)
            return choice == 1 ? 1 : Math.Max(1, generator.GetMultiBuyMax(Balance, useLevelCap: true));
        var available = Math.Min(choice, generator.AvailableLevels());
        return Math.Max(1, Math.Min(generator.GetMultiBuyRoundedValue(choice), available));
    }

    /// <summary>What a press asks for; with "Max" that can be none.</summary>
    public static double LevelsWanted(BaseGenerator generator)
    {
        var choice = Choice;
        return choice < 0 ? generator.GetMultiBuyMax(Balance, useLevelCap: true) : choice;
    }
}
