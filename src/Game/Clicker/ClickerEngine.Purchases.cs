using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Everything that coins change about the cats.</summary>
public sealed partial class ClickerEngine
{
    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    /// <summary>The next cat to hire, or none. Cats come in the order of their table.</summary>
    public GeneratorDefinition? GetNextLockedIdleGenerator(bool includePremium)
    {
        var owned = 0;
        foreach (var generator in m_baseIdleGenerators)
        {
            if (includePremium || !generator.Definition.IsPremiumOnly)
                owned++;
        }
        foreach (var definition in App.DefinitionManager.GetIdleGeneratorDefinitions())
        {
            if ((includePremium || !definition.IsPremiumOnly) && owned-- == 0)
                return definition;
        }
        return null;
    }

    public bool CanAffordNextIdleGenerator() =>
        GetNextLockedIdleGenerator(false) is { } next
        && next.PurchaseCostBase <= Wallet.GetCurrency(CurrencyType.Soft).Value;

    /// <summary>What a cat will eat in a second right after it is hired, without timed buffs.</summary>
    public static double OutPerSecondOfNewcomer(GeneratorDefinition definition) =>
        new IdleBaseGenerator().TryOut(definition, Newcomer(definition));

    public void LevelUpClickerGenerator(ClickerBaseGenerator? generator, double levelCount) =>
        LevelUpGenerator(generator, levelCount);

    public void LevelUpIdleGenerator(IdleBaseGenerator? generator, double levelCount) =>
        LevelUpGenerator(generator, levelCount);

    public void PurchaseIdleGenerator(GeneratorDefinition definition)
    {
        // The tower has no cats to hire, and nobody is hired twice.
        if (ModeManager.Current == ModeType.Tower || GetIdleGeneratorByID(definition.ID) is not null
            || !Spend(definition.PurchaseCostBase, definition.ID, updateUI: false))
            return;
        if (CreateIdleGenerator(definition, Newcomer(definition), definition.Index) is not { } generator)
            return;
        ProfileManager.SaveProfile(true);
        App.GameEventManager.IdleGeneratorPurchased(generator);
        Wallet.UpdateCurrency(CurrencyType.Soft);
    }

    /// <summary>Hires a cat for free; false when it is here already.</summary>
    public bool RewardIdleGenerator(GeneratorDefinition definition)
    {
        var saves = GeneratorSaves(ModeManager.Current).IdleGenerators;
        if (GetIdleGeneratorByID(definition.ID) is not null || saves.Exists(save => save.ID == definition.ID))
        {
            EngineLog.Error("Trying to reward the player a fan they already have: " + definition.ID);
            return false;
        }
        if (CreateIdleGenerator(definition, Newcomer(definition), definition.Index) is not { } generator)
        {
            // In the tower only cats in outfits take part, so save this one for the main mode.
            saves.Add(Newcomer(definition));
            ProfileManager.SaveProfile(true);
            return true;
        }
        ProfileManager.SaveProfile(true);
        App.GameEventManager.IdleGeneratorPurchased(generator);
        App.GameEventManager.NewGeneratorRewarded(generator);
        return true;
    }

    public bool PurchaseBuffIdleGenerator(IdleBaseGenerator? generator)
    {
        if (generator is null)
            return false;
        if (generator.Level < generator.NextBuffLevelRequired)
        {
            EngineLog.Info("Couldn't Buy: level not high enough");
            return false;
        }
        var cost = generator.NextBuffCost();
        if (!Wallet.CanMakePurchase(CurrencyType.Soft, cost))
        {
            EngineLog.Info("Couldn't Buy, too expensive");
            return false;
        }

        var (buffID, buffLevel) = (generator.NextBuffDefinition()?.ID ?? "", generator.NextBuffLevel);
        if (!generator.GainNextBuff())
            return false;
        Spend(cost, generator.ID, updateUI: true);
        App.GameEventManager.GeneratorBuffPurchased(generator);
        App.AnalyticsManager.OnFanBuffProgress(buffID, buffLevel);
        ProfileManager.SaveProfile(true);
        return true;
    }

    /// <summary>Raises the level cap and returns whether the player paid for it; at parties it is free.</summary>
    public bool PurchaseGeneratorLevelCap(IdleBaseGenerator? generator)
    {
        if (generator is null || generator.IsHighestLevelCapIndex)
            return false;
        if (generator.NextLevelCapCost() is not { } cost)
        {
            RaiseLevelCap(generator);
            return false;
        }
        if (!Wallet.SpendCurrency(cost, save: false, updateUI: false))
            return false;
        RaiseLevelCap(generator);
        ProfileManager.SaveProfile(true);
        Wallet.UpdateCurrency(cost.CurrencyType);
        return true;
    }

    /// <summary>Removes all hired cats, for testing.</summary>
    public void RemoveIdleGenerators()
    {
        GeneratorSaves(ModeManager.Current).IdleGenerators.Clear();
        foreach (var generator in m_baseIdleGenerators)
            generator.Remove();
        m_baseIdleGenerators.Clear();
        App.GameEventManager.IdleGeneratorsRemoved();
        Log.Info(LogID.GAME_CORE, "Debug removing fans");
    }

    private static GeneratorSave Newcomer(GeneratorDefinition definition) =>
        new() { ID = definition.ID, Level = 1, LevelCapIndex = definition.LevelCapUnlockIndex };

    private static bool Spend(double cost, string sink, bool updateUI) =>
        Wallet.SpendCurrency(CurrencyType.Soft, cost, sink, save: false, updateUI, trackSpend: true);

    private static void RaiseLevelCap(IdleBaseGenerator generator)
    {
        if (generator.IncreaseLevelCap())
            App.GameEventManager.GeneratorLevelCapPurchased(generator);
    }

    private void LevelUpGenerator(BaseGenerator? generator, double levelCount)
    {
        if (generator is null)
            return;
        var balance = Wallet.GetCurrency(CurrencyType.Soft).Value;
        var levels = Math.Min(generator.GetMultiBuyMax(balance, useLevelCap: true), levelCount);
        var multiBuy = MultiBuy.GetMultiBuyValue();
        if (multiBuy > 1)
            levels = Math.Min(generator.GetMultiBuyRoundedValue(multiBuy), levels);
        var cost = generator.GetMultiBuyCost(levels, useLevelCap: true);
        // The price is rounded down, which can promise one level too many.
        if (levels > 1 && cost > balance)
            cost = generator.GetMultiBuyCost(--levels, useLevelCap: true);
        if (levels <= 0 || !Spend(cost, generator.ID, updateUI: false))
            return;
        generator.LevelUp(levels);
        ProfileManager.SaveProfile(false);
        Wallet.UpdateCurrency(CurrencyType.Soft);
    }
}
