using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

public sealed class TapTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();

    public void Dispose() => m_kitchen.Dispose();

    [Fact]
    public void ABiteHasAShareOfWhatTheOthersEat()
    {
        m_kitchen.Hire(100);
        m_kitchen.Hire(300);
        var cat = m_kitchen.MainCat(50);
        Assert.Equal((90, 290), Bites());
        m_kitchen.Buff(BuffType.CritMultiplier, 9, seconds: 5);
        Assert.Equal((90, 290), Bites());
        m_kitchen.Buff(BuffType.Output, 1, seconds: 5);
        Assert.Equal((180, 580), Bites());
        Assert.Equal(90, cat.GeneratorOutput(false, true));

        (double, double) Bites() => (cat.GeneratorOutput(false, false), cat.GeneratorOutput(true, false));
    }

    [Fact]
    public void HelpingPawsTireAlthoughTheirBitesCannotBeShown()
    {
        m_kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnGenerated += static (_, _, _, _) => throw new InvalidOperationException("A picture is missing.");
        m_kitchen.StandIn(trophies: 30);
        m_kitchen.MainCat(1);
        m_kitchen.Buff(BuffType.AutoTap, 10, seconds: 1);
        m_kitchen.Game.Play(3);
        Assert.Equal(10, m_kitchen.Progression.SubNode, 1.0);
    }

    [Theory]
    [InlineData(0, 7)]
    [InlineData(1, 35)]
    public void EveryTapIsEaten(double critChance, double eaten)
    {
        m_kitchen.StandIn(trophies: 5);
        m_kitchen.MainCat(7, critChance: critChance);
        Kitchen.Tap();
        Assert.Equal(eaten, m_kitchen.Progression.SubNode);
        Assert.Equal(m_kitchen.Engine.BaseClickerGenerator, m_kitchen.Progression.LatestBaseGenerator);
    }

    [Theory]
    [InlineData(GameState.Playing, false, false, true)]
    [InlineData(GameState.VersingBoss, false, false, true)]
    [InlineData(GameState.Prestiging, false, false, false)]
    [InlineData(GameState.Playing, true, false, false)]
    [InlineData(GameState.Playing, false, true, false)]
    public void TapsCountOnlyWhileThereIsFood(GameState state, bool isPaused, bool isBetweenPlates, bool isEaten)
    {
        var bites = 0;
        App.GameEventManager.OnGenerated += (_, _, _, _) => bites++;
        App.GameStateManager.ChangeGameState(state);
        App.GameStateManager.PauseGame(isPaused, PauseReason.TimeAway);
        m_kitchen.World.IsBetweenSubNodes = isBetweenPlates;
        Assert.Equal(isEaten, ClickerBaseGenerator.CanBite);
        Kitchen.Tap();
        Assert.Equal(isEaten ? 1 : 0, bites);
    }

    [Fact]
    public void CoinsPerTapAreEarnedBetweenPlatesToo()
    {
        m_kitchen.Buff(BuffType.CurrencyPerTap, 0.5);
        m_kitchen.World.IsBetweenSubNodes = true;
        Kitchen.Tap();
        CurrencyFlyingManager.Instance!.ClaimInstantly();
        Assert.Equal(5, m_kitchen.Coins);
    }

    [Theory]
    [InlineData(BuffType.AutoTap, 4, 0.6, 2, 0)]
    [InlineData(BuffType.AutoTapPlayer, 1, 2.5, 2, 2)]
    public void HelpingPawsTapSoManyTimesASecond(BuffType type, double perSecond, double seconds, int bites, int taps)
    {
        var (eaten, tapped, sounds) = (0, 0, 0);
        App.GameEventManager.OnGenerated += (_, _, _, _) => eaten++;
        App.GameEventManager.OnPlayerClicked += _ => tapped++;
        App.GameEventManager.OnAutoClicked += () => sounds++;
        m_kitchen.Buff(type, perSecond);
        m_kitchen.Engine.BaseClickerGenerator.UpdateGenerator(seconds);
        Assert.Equal((bites, taps, 1), (eaten, tapped, sounds));
        // What was left over counts for the next one.
        m_kitchen.Engine.BaseClickerGenerator.UpdateGenerator(1 / perSecond - 0.05);
        Assert.Equal(bites + 1, eaten);
    }

    [Theory]
    [InlineData(BuffType.AutoTap)]
    [InlineData(BuffType.AutoTapPlayer)]
    public void HelpingPawsAreNotHeardWhileThePlateIsBare(BuffType type)
    {
        var sounds = 0;
        App.GameEventManager.OnAutoClicked += () => sounds++;
        m_kitchen.Buff(type, 10);
        m_kitchen.World.IsBetweenSubNodes = true;
        m_kitchen.Engine.BaseClickerGenerator.UpdateGenerator(0.5);
        Assert.Equal(0, sounds);
        m_kitchen.World.IsBetweenSubNodes = false;
        m_kitchen.Engine.BaseClickerGenerator.UpdateGenerator(0.5);
        Assert.Equal(1, sounds);
    }


    [Fact]
    public void TapsMissedInAnotherStateAreMadeUpFor()
    {
        var bites = 0;
        App.GameEventManager.OnGenerated += (_, _, _, _) => bites++;
        m_kitchen.Buff(BuffType.AutoTap, 5);
        App.GameStateManager.ChangeGameState(GameState.BewteenSubNodes);
        m_kitchen.Game.Play(2);
        Assert.Equal(0, bites);
        App.GameStateManager.ChangeGameState(GameState.Playing);
        m_kitchen.Game.Play(0.01);
        Assert.Equal(10, bites);
    }

    [Fact]
    public void NothingRunsOutWhileTheGameStandsStill()
    {
        var buff = m_kitchen.Buff(BuffType.Output, 1, seconds: 10);
        App.GameStateManager.PauseGame(true, PauseReason.TimeAway);
        m_kitchen.Game.Play(1);
        App.GameStateManager.PauseGame(false, PauseReason.TimeAway);
        App.GameStateManager.SetWatchingAd(true);
        m_kitchen.Game.Play(1);
        Assert.Equal(10, buff.CurrentDuration);
        App.GameStateManager.SetWatchingAd(false);
        m_kitchen.Game.Play(1);
        Assert.Equal(9, buff.CurrentDuration, 0.05);
    }
}
