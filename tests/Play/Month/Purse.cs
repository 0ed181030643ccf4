using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>
/// How a player of good sense spends coins at the feast: on what shines first, then all on the cat that will eat the most
/// more for it, and the change on the others down the list. Who has none left loses nothing to a crown.
/// </summary>
internal sealed class Purse(PlayedGame game)
{
    private const int c_mostPurchases = 12;
    private const int c_mostTurns = 4;
    private const double c_secondsOfCoronation = 4;

    /// <summary>What friends eat in a second counts once, a bite so often.</summary>
    private const double c_bitesASecond = 3;

    /// <summary>Something else wants the player.</summary>
    public required Func<bool> IsCalledAway { get; init; }

    /// <summary>Hears of every purchase.</summary>
    public Action<string>? Tell { get; init; }

    private static ClickerEngine Engine => ClickerEngine.Instance!;

    public void Spend()
    {
        if (Find("/Tabs/Powers") is { HasBadge: true } powers)
        {
            Press(powers);
            BuyGolden("GeneratorsScene/Canvas/Sheet/PowersPage");
        }
        if (Find("/Tabs/Cats") is { IsOpenTab: false } cats)
            Press(cats);
        for (var (purchases, turns) = (0, 0); purchases < c_mostPurchases && turns < c_mostTurns && !IsCalledAway();)
        {
            if (Offer() is { } offer)
            {
                purchases++;
                Press(offer);
            }
            else
            {
                turns++;
                game.ScrollDown(turns: 3);
            }
        }
        var (crown, stars) = (PrestigeManager.Instance!, PlayedGame.Wallet.GetCurrency(CurrencyType.Prestige).Value);
        if (CanBuyGoldenPower(stars) && Find("/Buttons/prestige") is { } golden)
        {
            Press(golden);
            BuyGolden("PrestigeScene");
        }
        else if (crown.CanPrestige() && crown.GetNextPrestigeCurrencyAmount() is > 0 and var offered && CanBuyGoldenPower(stars + offered))
        {
            BeCrowned();
        }
    }

    private static bool CanBuyGoldenPower(double stars)
    {
        var powers = PrestigeManager.Instance!.PrestigeSkillsManager;
        return stars >= powers.UnlockedSkills.Select(static power => power.GetLevelUpCost())
            .Append(powers.GetNextSkill()?.GetUnlockCost() ?? double.MaxValue).Min();
    }

    private void BeCrowned()
    {
        foreach (var way in new[] { "/Tabs/Powers", "/Coronation/card_gold/Button", "/panel/Crown" })
        {
            if (IsCalledAway() || Find(way) is not { } control)
                return;
            Press(control);
        }
        game.Step(c_secondsOfCoronation, frame: 0.1);
        BuyGolden("PrestigeScene");
    }

    private void BuyGolden(string place)
    {
        for (var i = 0; i < c_mostPurchases && !IsCalledAway()
            && game.Screen.Controls.Find(control => control.IsGolden && control.Path.StartsWith(place, StringComparison.Ordinal)) is { } offer; i++)
            Press(offer);
    }

    private Control? Find(string path) => game.Screen.Controls.Find(control => control.Path.EndsWith(path, StringComparison.Ordinal));

    private void Press(Control control)
    {
        Tell?.Invoke($"{game.Seconds:0} buys \"{control.Words}\"");
        game.Use(control);
        game.Step(0.3, frame: 0.1);
    }

    private Control? Offer()
    {
        var controls = game.Screen.Controls;
        // A trick or a higher limit is shown before it is bought.
        if (controls.Exists(static control => control.Path.Contains("/Popup/", StringComparison.Ordinal)))
            return controls.Find(static control => control.IsGolden) ?? controls.Find(static control => control.Name == "Close");
        var rows = controls.FindAll(static control => control.Path.EndsWith("row/Body/Button", StringComparison.Ordinal));
        if (rows.Find(static row => row.IsGolden && row.Button.Object.GetInParents<AutoClickerUI>() is null) is { } news)
            return news;
        if (Engine.MultiBuy.GetMultiBuyValue() != MultiBuy.Max
            && controls.Find(static control => control.Button.Get<MultiBuyUI>() is not null) is { } amount)
            return amount;
        return rows.Where(static row => Gain(row) > 0).MaxBy(Gain);
    }

    private static double Gain(Control control)
    {
        var friend = control.Button.Object.GetInParents<IdleGeneratorUI>()?.Generator;
        if (friend is null && control.Button.Object.GetInParents<ClickerGeneratorUI>() is null)
            return 0;
        var coins = PlayedGame.Wallet.GetCurrency(CurrencyType.Soft).Value;
        BaseGenerator cat = friend is null ? Engine.BaseClickerGenerator : friend;
        var levels = cat.GetMultiBuyMax(coins, useLevelCap: true);
        return levels < 1 ? 0
            : friend?.GetMultiBuyGeneratorOutputPerSecondIncrease(levels, excludeDurationBuffs: true)
                ?? c_bitesASecond * cat.GetMultiBuyGeneratorOutputIncrease(levels, excludeDurationBuffs: true);
    }
}
