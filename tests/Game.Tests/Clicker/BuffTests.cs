using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

public sealed class BuffTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();

    public void Dispose() => m_kitchen.Dispose();

    [Theory]
    [InlineData(BuffValueIncreaseType.TypeA, 0.5, 0.1, 3, 0.7)]
    [InlineData(BuffValueIncreaseType.TypeB, 1, 2, 0, 1)]
    [InlineData(BuffValueIncreaseType.TypeB, 1, 2, 2, 3)]
    [InlineData(BuffValueIncreaseType.TypeB, 1, 2, 4, 13)]
    [InlineData(BuffValueIncreaseType.TypeC, 1, 1, 3, 7)]
    [InlineData((BuffValueIncreaseType)9, 1, 1, 3, 7)]
    [InlineData(BuffValueIncreaseType.TypeD, 0.5, 3, 2, 4.5)]
    [InlineData(BuffValueIncreaseType.TypeE, 0.5, 0, 1, 1)]
    [InlineData(BuffValueIncreaseType.TypeE, 0.5, 0, 20, 6879707136)]
    [InlineData(BuffValueIncreaseType.TypeF, 1, 0, 0, 4)]
    [InlineData(BuffValueIncreaseType.TypeG, 2, 0, 2.9, 2.2)]
    [InlineData(BuffValueIncreaseType.TypeH, 1, 0, 15, 3192610)]
    public void GrowsWithItsLevel(BuffValueIncreaseType curve, double value, double growth, double level, double expected)
    {
        var definition = new BuffDefinition
        {
            Value = value,
            ValueIncreasePerLevel = growth,
            ValueIncreaseType = curve,
        };
        Assert.Equal(expected, definition.GetMultiplierByLevel(level), 1e-9 * expected);
    }

    [Fact]
    public void CombinesWithOthersAndEnds()
    {
        var early = new BuffHandler(["Clicker"], null, "early");
        m_kitchen.Buff(BuffType.Output, 2, additive: true);
        m_kitchen.Buff(BuffType.Output, 3, additive: true);
        m_kitchen.Engine.BuffManager.AddBuffDefinition(
            new BuffDefinition { BuffTargetType = "Clicker", Value = 0.5, ValueIncreasePerLevel = 0.1 }, 3);
        m_kitchen.Buff(BuffType.Output, 1, seconds: 5);
        m_kitchen.Buff(BuffType.Output, 100, target: "Idle");
        var late = new BuffHandler(["Clicker"], null, "late");
        foreach (var handler in new[] { early, late })
        {
            Assert.Equal(17, handler.GetMultiplierByBuffType(BuffType.Output, false), 1e-9);
            Assert.Equal(8.5, handler.GetMultiplierByBuffType(BuffType.Output, true), 1e-9);
            Assert.Equal(2, handler.GetMultiplierByBuffTypeDurationOnly(BuffType.Output));
        }
        m_kitchen.Game.Play(5.1);
        Assert.Equal(8.5, late.GetMultiplierByBuffType(BuffType.Output, false), 1e-9);
    }

    [Theory]
    [InlineData(BuffType.CurrencyProduction, true, 1.5)]
    [InlineData(BuffType.CurrencyProduction, false, 1.5)]
    [InlineData(BuffType.Frequency, true, 0.5)]
    [InlineData(BuffType.Crit, false, 0.5)]
    public void HalfMeansDifferentThings(BuffType type, bool isAdditive, double expected)
    {
        var handler = new BuffHandler(["Clicker"], null, "test");
        var neutral = type == BuffType.Crit ? 0 : 1;
        Assert.Equal(neutral, handler.GetMultiplierByBuffType(type, false));
        var buff = m_kitchen.Buff(type, 0.5, additive: isAdditive);
        Assert.Equal(expected, handler.GetMultiplierByBuffType(type, false));
        m_kitchen.Engine.BuffManager.RemoveBuff(buff);
        Assert.Equal(neutral, handler.GetMultiplierByBuffType(type, false));
    }

    [Theory]
    [InlineData(5, 15)]
    [InlineData(-4, 6)]
    [InlineData(-10, 0)]
    public void CanBeMadeLongerOrShorter(double change, double left)
    {
        var buff = m_kitchen.Buff(BuffType.Output, 1, seconds: 10);
        m_kitchen.Engine.BuffManager.ReApplyWithExtendedDuration(ref buff!, change, 1);
        Assert.Equal(left, buff?.CurrentDuration ?? 0);
        Assert.Equal(left > 0 ? 1 : 0, m_kitchen.Engine.BuffManager.GetActiveBuffs().Count);
    }

    [Fact]
    public void EndsAlthoughItCannotBeShown()
    {
        m_kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnBuffDurationUpdated += static (_, _) => throw new InvalidOperationException("A picture is missing.");
        App.GameEventManager.OnBuffRemoved += static _ => throw new InvalidOperationException("A picture is missing.");
        var cat = m_kitchen.MainCat(10);
        m_kitchen.Buff(BuffType.Output, 2, seconds: 1);
        m_kitchen.Buff(BuffType.Output, 1, seconds: 2);
        Assert.Equal(60, cat.GeneratorOutput(false, false));
        m_kitchen.Game.Play(3);
        Assert.Equal(10, cat.GeneratorOutput(false, false));
    }

    [Fact]
    public void TicksAsOftenAsItsValueSays()
    {
        var buff = m_kitchen.Buff(BuffType.AutoTap, 4);
        Assert.Equal([false, true, false, true], new[] { 0.2, 0.1, 0.1, 0.1 }.Select(buff.UpdateTicker));
    }

    [Theory]
    [InlineData(GameState.Playing, true)]
    [InlineData(GameState.Prestiging, false)]
    public void InstantProgressWaitsForFood(GameState state, bool isBetweenPlates)
    {
        m_kitchen.StandIn(trophies: 30);
        m_kitchen.MainCat(1);
        m_kitchen.Buff(BuffType.InstantProgression, 99, seconds: 0.1);
        Shell.App.GameStateManager.ChangeGameState(state);
        m_kitchen.World.IsBetweenSubNodes = isBetweenPlates;
        m_kitchen.Game.Play(0.3);
        Assert.Equal(0, m_kitchen.Progression.SubNode);
        Shell.App.GameStateManager.ChangeGameState(GameState.Playing);
        m_kitchen.World.IsBetweenSubNodes = false;
        m_kitchen.Game.Play(0.3);
        Assert.Equal(99, m_kitchen.Progression.SubNode);
    }
}
