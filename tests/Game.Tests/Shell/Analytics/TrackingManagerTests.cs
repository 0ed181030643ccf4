using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

public sealed class TrackingManagerTests : IDisposable
{
    private readonly BootedGame m_game = new();

    public TrackingManagerTests() => m_game.Boot();

    private static ClickerPlayerProfileTracking Totals => ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileTracking;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ABoughtPackMakesEveryCatStrongerAtOnceAndForGood()
    {
        var pack = App.DefinitionManager.GetOfferDatabase().Definitions.First(static offer => offer.PurchaseBuffMultiplier > 1);
        ClickerEngine.Instance!.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[0]);
        var before = Outputs();
        App.GameEventManager.IAPPurchaseEnded(pack, PurchaseState.Cancelled);
        Assert.Equal(before, Outputs());

        App.GameEventManager.IAPPurchaseEnded(pack, PurchaseState.Success);
        Assert.Equal(pack.ProductId, Assert.Single(Totals.PurchaseHistory).ID);
        AssertStronger();
        m_game.CloseAndReturn();
        Assert.Single(Totals.PurchaseHistory);
        AssertStronger();

        void AssertStronger() =>
            Assert.All(Outputs().Zip(before), pair => Assert.Equal(pair.Second * pack.PurchaseBuffMultiplier, pair.First, 1e-6 * pair.First));

        static List<double> Outputs() =>
        [
            ClickerEngine.Instance!.BaseClickerGenerator.GeneratorOutput(isCrit: false, excludeDurationBuffs: true),
            .. ClickerEngine.Instance.BaseIdleGenerators.Select(static friend => friend.OutPerSecond(excludeDurationBuffs: true)),
        ];
    }

    [Fact]
    public void TotalsGrowWithPlayAndTheFirstDayStays()
    {
        var firstDay = Totals.StartDate;
        var seconds = Totals.OV_PlayTimeSeconds;
        m_game.Play(10);
        Assert.Equal(seconds + 10, Totals.OV_PlayTimeSeconds, 0.1);

        BootedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: false, updateUI: false);
        BootedGame.Wallet.SpendCurrency(CurrencyType.Premium, 20, "hat", save: false, updateUI: false, trackSpend: true);
        Assert.Equal(20, Totals.Currencies.Find(static entry => entry.CurrencyType == CurrencyType.Premium)!.OV_CurrencySpent);

        ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel = 3;
        App.GameEventManager.BossEnded(BossResult.Lost);
        Assert.Equal(3, ProfileManager.Instance.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel);
        App.GameEventManager.BossEnded(BossResult.Won);
        Assert.Equal(0, ProfileManager.Instance.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel);

        var tracking = TrackingManager.Instance!;
        tracking.TrackProgressionGenerated(5);
        tracking.TrackProgressionSubNode(4);
        tracking.TrackProgressionNode(3);
        tracking.TrackProgressionWorldProgression(2);
        m_game.CloseAndReturn(secondsLater: 3 * 24 * 3600);
        Assert.Equal(firstDay, Totals.StartDate);
        Assert.Equal((4, 3, 2), (Totals.OV_SubNodesCompleted, Totals.OV_NodesCompleted, Totals.OV_WorldProgressionsCompleted));
        Assert.Equal((5, 0), (tracking.OV_ProgressionGenerated, TrackingManager.Instance!.OV_ProgressionGenerated));
    }
}
