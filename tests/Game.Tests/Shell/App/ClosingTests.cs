/*
 * Brings a booted game to a chosen moment, ends it by an orderly close or a crash, starts it again
 * and compares what the player then owns. The moments sit by name in a table; Begin boots the
 * game, lays down a known progress and purse, and only then runs the moment, because the moments
 * reach for managers that booting sets up. FoundAfter tells the whole story for one moment and
 * returns the Belongings text, so two runs can be compared as plain strings. World and Progress
 * look up the current manager at each use, so they also serve after a return.
 */
using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>Whenever the window closes, the player finds what there would have been had the game gone on.</summary>
public sealed class ClosingTests
{
    /// <summary>
    /// The keys double as the theory's data through Moments, so a new entry is tested without
    /// further work. An action takes the game only when time has to pass before its moment is
    /// reached.
    /// </summary>
    private static readonly Dictionary<string, Action<BootedGame>> s_moments = new()
    {
        ["food half eaten"] = static _ => World.ProgressSubNodeWithAllGenerators(Progress.SubNodeMax / 2),
        ["food just eaten"] = static _ => World.ProgressSubNodeWithAllGenerators(Progress.SubNodeMax),
        ["coins on the table"] = static _ => App.GameEventManager.CoinStackEarned(120, useMaxIcons: true, maxIcons: 3),
        ["coins and gems in the air"] = static _ =>
        {
            Earn(CurrencyType.Soft, 1234);
            Earn(CurrencyType.Premium, 7);
            Earn(CurrencyType.SoftSubNodeValue, 2.7);
        },
        ["levels just bought"] = static _ =>
            ClickerEngine.Instance!.LevelUpClickerGenerator(ClickerEngine.Instance.BaseClickerGenerator, 5),
        ["a fight about to begin"] = static _ => World.StartBossButtonPressed(),
        ["a fight"] = static game =>
        {
            World.StartBossButtonPressed();
            // The button only starts the opening sequence. Food counts against the rival once that
            // sequence is over and IsVersingBoss is set, so the moment waits for both.
            game.PlayUntil(static () => World is { IsInBossStartSequence: false, IsVersingBoss: true });
            World.ProgressSubNodeWithAllGenerators(Progress.SubNodeMax);
        },
        ["a fight just won"] = static game =>
        {
            World.StartBossButtonPressed();
            game.PlayUntil(static () => World is { IsInBossStartSequence: false, IsVersingBoss: true });
            World.ProgressSubNodeWithAllGenerators(Progress.SubNodeMax * 100);
            // Stops 1.4 seconds after the winning bite, one of the two delays that the crash test
            // below uses as well.
            game.Play(1.4);
        },
    };

    public static TheoryData<string> Moments => [.. s_moments.Keys];

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    private static ProgressionData Progress => World.GetModeProgressionData(ModeType.MainMode);

    /// <summary>
    /// Sums up the player's state as one line of text for comparison. Food eaten is rounded to a
    /// whole number, so a fraction of a bite makes no difference, and IsLooping and IsBossReady are
    /// merged, so either of them counts as a rival that waits.
    /// </summary>
    private static string Belongings
    {
        get
        {
            var engine = ClickerEngine.Instance!;
            return FormattableString.Invariant($"{BootedGame.Coins} coins, {BootedGame.Gems} gems, level {engine.BaseClickerGenerator.Level}, ")
                + FormattableString.Invariant($"trophies {Progress.WorldProgression}, food {Progress.Node}, eaten {Progress.SubNode:0}, ")
                + $"rival waits: {Progress.IsLooping || Progress.IsBossReady}";
        }
    }

    /// <summary>
    /// Each call plays a game of its own. The first leaves 15 seconds for everything in flight to
    /// land before the window closes, the second closes at once, and both must find the same.
    /// </summary>
    [Theory, MemberData(nameof(Moments))]
    public void NothingIsLostOrPaidTwiceWhenTheWindowCloses(string moment) =>
        Assert.Equal(FoundAfter(moment, secondsOfPatience: 15), FoundAfter(moment, secondsOfPatience: 0));

    [Theory]
    [InlineData(ModeType.EventMode)]
    [InlineData(ModeType.Tower)]
    public void AChangeToAnotherWayToPlayCanBeCutOffAtAnyTime(ModeType mode)
    {
        using var game = new BootedGame();
        Begin(game, "coins on the table");
        game.CloseAndReturn();
        // Taken after a first close and return, so the coins on the table are already settled and
        // cannot blur the comparison.
        var had = Belongings;
        // Nine cut-offs, 0.05, 0.35 and so on up to 2.45 seconds. The same game serves them all,
        // so a small loss or gain in one round would still show in the next.
        for (var cutOff = 0.05; cutOff < 2.5; cutOff += 0.3)
        {
            Party.Begin();
            ModeManager.Instance!.ChangeMode(mode);
            game.Play(cutOff);
            game.CloseAndReturn();
            Assert.Equal((ModeType.MainMode, had), (ModeManager.Current, Belongings));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatCatsEarnedMeanwhileNeedNotBeCollectedToBeKept(bool isDoubled)
    {
        using var game = new BootedGame();
        game.Boot();
        Progress.WorldProgression = 12;
        ClickerEngine.Instance!.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[0]);
        game.CloseAndReturn(secondsLater: 3600);
        // The hour's earnings wait with OfflineEarningsManager and are not in the purse yet.
        // Without this check the last one could pass on coins that were paid on arrival.
        Assert.Equal(0, BootedGame.Coins);
        if (isDoubled)
            OfflineEarningsManager.Instance!.MultplyEarnings();
        // Read after the doubling and before the close, so it is the amount that the next start
        // must find paid.
        var earned = OfflineEarningsManager.Instance!.EarningsAmount;
        game.CloseAndReturn();
        // One coin may be lost to rounding and one per cent gained by cats at work: for 1000
        // earned, 999 to 1010 will do.
        Assert.InRange(BootedGame.Coins, earned - 1, earned * 1.01);
    }

    [Fact]
    public void ACounterThatFailsWhileTheTableIsClearedCostsNoGems()
    {
        using var game = new BootedGame();
        Begin(game, "coins on the table");
        // Keeps the exception thrown below from ending the test through the stage's fault handler.
        game.Stage.FaultHandler = static (_, _) => { };
        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: false, updateUI: false);
        // Subscribed after the gems were added, so that change goes through and only later ones,
        // such as the payment for the table's coins, meet the exception.
        BootedGame.Wallet.OnCurrencyChanged += static (_, _, _) => throw new InvalidDataException("A picture is missing.");
        game.CloseAndReturn();
        Assert.Equal(30, BootedGame.Gems);
    }

    [Fact]
    public void WhatFliesOrLiesOnTheTableWhenTheGameCrashesArrivesOnce()
    {
        using var game = new BootedGame();
        game.Boot();
        Progress.WorldProgression = 10;
        // The value depends on progress, so it is read after the trophies are set. Begin is not
        // used here, as its 10,000 coins would spoil the sums below.
        var win = RewardUtil.BossValue;
        Earn(CurrencyType.SoftSubNodeValue, 2.7);
        App.GameEventManager.CoinStackEarned(win * 3, useMaxIcons: false, maxIcons: 2);
        Earn(CurrencyType.Premium, 7);
        var reward = new RewardDefinition { ID = "prize", PremiumCurrencyValue = 5 };
        BootedGame.Wallet.AddPendingReward(reward);
        BootedGame.Wallet.ClaimPendingReward(reward, instant: false);
        for (var crash = 0; crash < 3; crash++)
        {
            game.ReturnAfterCrash();
            // 7 gems in the air and 5 from the claimed prize make 12. The coins are 2.7 wins in
            // the air and 3 on the table, 5.7 wins in all.
            Assert.Equal(12, BootedGame.Gems);
            // The cats earn a little while the game starts.
            Assert.InRange(BootedGame.Coins, 5.7 * win, 5.8 * win);
            // The first two returns have no save by the test between them. The third starts from a
            // profile saved after the payment, where a second payment would show.
            if (crash == 1)
                ProfileManager.SaveProfile(instant: true);
        }
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(1.4)]
    public void AWinIsPaidWhenTheGameCrashesAmidTheCelebration(double secondsAfterIt)
    {
        using var game = new BootedGame();
        Begin(game, "a fight");
        // Takes away the coins that Begin gave, so the purse holds nothing but the win at the end.
        BootedGame.Wallet.SetCurrency(CurrencyType.Soft, 0, save: false, updateUI: false);
        World.ProgressSubNodeWithAllGenerators(Progress.SubNodeMax * 100);
        game.Play(secondsAfterIt);
        ProfileManager.SaveProfile(instant: true);
        var win = World.GetBossSubNodeCurrencyValuePerBoss(Progress);
        game.ReturnAfterCrash();
        Assert.Equal(4, Progress.WorldProgression);
        // Up to five coins may be missing but none may be added, so a win paid twice fails. The
        // trophies went from Begin's 3 to 4.
        Assert.InRange(BootedGame.Coins, win - 5, win);
    }

    private static string FoundAfter(string moment, double secondsOfPatience)
    {
        using var game = new BootedGame();
        Begin(game, moment);
        game.Play(secondsOfPatience);
        game.CloseAndReturn();
        // The next bite swallows what was eaten up already.
        World.ProgressSubNodeWithAllGenerators(0.01);
        // The second life and second close bring out anything that the first return left to be
        // paid again.
        game.Play(1);
        game.CloseAndReturn();
        return Belongings;
    }

    /// <summary>
    /// Progress is set before ProgressionMade is raised, so listeners see trophy 3 and node 2. A
    /// test that counts coins afterwards must allow for the 10,000 given here.
    /// </summary>
    private static void Begin(BootedGame game, string moment)
    {
        game.Boot();
        (Progress.WorldProgression, Progress.Node) = (3, 2);
        World.ProgressionMade();
        BootedGame.Wallet.AddCurrency(CurrencyType.Soft, 10_000, save: false, updateUI: true);
        s_moments[moment](game);
    }

    /// <summary>
    /// Goes through the event as play does, not straight to the wallet, so the amount is still on
    /// its way when the caller goes on.
    /// </summary>
    private static void Earn(CurrencyType type, double value) => App.GameEventManager.CurrencyEarned(
        type, value, null, Vector3.Zero, false, CurrencyFlyingPositionConversionType.None, useMaxIcons: true, 25);
}
