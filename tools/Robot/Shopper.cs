using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Robot;

/// <summary>Spends coins where they bring the most food.</summary>
internal sealed class Shopper(HeadlessGame game, RobotHabits habits)
{
    /// <summary>A new cat is soon worth this many of its first levels.</summary>
    private const double c_worthOfANewCat = 40;

    private const double c_averageLuck = 1.2;
    private const double c_shareForPowers = 0.1;

    private BaseGenerator? m_bestCat;
    private double m_bestLevels;
    private double m_bestGain;

    private double WeightOfFriends => 1 + habits.TapsPerSecond * ClickerBaseGenerator.FAN_VALUE_BONUS;

    /// <summary>True when there was something to buy.</summary>
    public bool Shop()
    {
        var before = game.Coins;
        BuyPowers(game.Engine.SkillsManager);
        while (BuyTheBest())
        {
        }
        RaiseLimits();
        BuyGoldenSkills(PrestigeManager.Instance!.PrestigeSkillsManager);
        return game.Coins < before;
    }

    private bool BuyTheBest()
    {
        var engine = game.Engine;
        (m_bestCat, m_bestGain) = (null, 0);
        Consider(engine.BaseClickerGenerator, habits.TapsPerSecond * c_averageLuck);
        foreach (var cat in engine.BaseIdleGenerators)
        {
            if (cat.CanBuyNextBuff(game.Coins))
                Offer(cat, 0, cat.OutPerSecond(true) * WeightOfFriends, cat.NextBuffCost());
            else if (!cat.HighEnoughLevelToGainNextBuff())
                Consider(cat, WeightOfFriends);
        }

        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomIdle)
            && engine.GetNextLockedIdleGenerator(includePremium: false) is { } next
            && next.PurchaseCostBase <= game.Coins
            && next.GeneratorBase * c_worthOfANewCat * WeightOfFriends / next.PurchaseCostBase > m_bestGain)
        {
            engine.PurchaseIdleGenerator(next);
            return true;
        }

        switch (m_bestCat)
        {
            case null:
                return false;
            case IdleBaseGenerator cat when m_bestLevels == 0:
                return engine.PurchaseBuffIdleGenerator(cat);
            case IdleBaseGenerator cat:
                engine.LevelUpIdleGenerator(cat, m_bestLevels);
                return true;
            default:
                engine.LevelUpClickerGenerator(engine.BaseClickerGenerator, m_bestLevels);
                return true;
        }
    }

    /// <summary>One level, ten, or as many as bring the next doubling.</summary>
    private void Consider(BaseGenerator cat, double weight)
    {
        var available = cat.AvailableLevels();
        if (available < 1 || cat.CostByLevel(cat.Level) > game.Coins)
            return;
        var toDoubling = 25 - cat.Level % 25;
        ConsiderLevels(cat, weight, 1);
        if (available > 1)
            ConsiderLevels(cat, weight, Math.Min(available, toDoubling));
    }

    private void ConsiderLevels(BaseGenerator cat, double weight, double levels)
    {
        var price = cat.GetMultiBuyCost(levels, useLevelCap: true);
        if (price <= game.Coins)
            Offer(cat, levels, cat.GetMultiBuyGeneratorOutputPerSecondIncrease(levels, true) * weight, price);
    }

    private void Offer(BaseGenerator cat, double levels, double gain, double price)
    {
        gain /= Math.Max(price, 1);
        if (gain > m_bestGain)
            (m_bestCat, m_bestLevels, m_bestGain) = (cat, levels, gain);
    }

    private void BuyPowers(SkillsManager powers)
    {
        foreach (var power in powers.Skills)
        {
            var budget = game.Coins * c_shareForPowers;
            if (power.IsUnlocked && power.GetLevelUpCost() <= budget)
                powers.LevelSkill(power);
            else if (!power.IsUnlocked && power.GetUnlockCost() <= budget)
                powers.UnlockSkill(power);
        }
    }

    /// <summary>The latest cat brings the most.</summary>
    private void RaiseLimits()
    {
        var cats = game.Engine.BaseIdleGenerators;
        for (var i = cats.Count - 1; i >= 0; i--)
        {
            if (cats[i].HasReachedLevelCap && ProfileManager.Instance!.Wallet.CanMakePurchase(cats[i].NextLevelCapCost()))
                game.Engine.PurchaseGeneratorLevelCap(cats[i]);
        }
    }

    private static void BuyGoldenSkills(PrestigeSkillsManager skills)
    {
        var wallet = ProfileManager.Instance!.Wallet;
        while (wallet.GetCurrency(CurrencyType.Prestige).Value > 0)
        {
            var cheapest = skills.GetNextSkill();
            var price = cheapest?.GetUnlockCost() ?? double.MaxValue;
            foreach (var skill in skills.Skills)
            {
                if (skill.IsUnlocked && skill.GetLevelUpCost() < price)
                    (cheapest, price) = (skill, skill.GetLevelUpCost());
            }
            if (cheapest is null || !wallet.CanMakePurchase(CurrencyType.Prestige, price))
                return;
            if (cheapest.IsUnlocked)
                skills.LevelSkill(cheapest);
            else
                skills.UnlockSkill(cheapest);
        }
    }
}
