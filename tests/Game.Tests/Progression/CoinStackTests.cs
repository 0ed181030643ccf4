/*
 * Earns stacks of coins through the event bus, claims them in different ways, and checks the
 * table, the wallet and the icons asked for. Each test has its own kitchen, and m_icons collects
 * the icon limit of every earning it hears of.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class CoinStackTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();
    private readonly List<int> m_icons = [];

    /// <summary>
    /// The kitchen field is set before this body runs, so the listener joins the bus of that game.
    /// </summary>
    public CoinStackTests() =>
        App.GameEventManager.OnCurrencyEarned += (_, _, _, _, _, _, _, maxIcons) => m_icons.Add(maxIcons);

    private static CoinStackManager Table => CoinStackManager.Instance!;

    public void Dispose() => m_kitchen.Dispose();

    [Fact]
    public void AFullTablePilesHigher()
    {
        // Six stacks fit in the lowest section. With eight more there are 14, seven of them below.
        // Another 20 add no stacks but only size, and the value is 34 times 2, or 68.
        Earn(stacks: 6);
        Assert.All(Table.CoinStacks, stack => Assert.Equal(0, stack.CoinStackSection));
        Earn(stacks: 8);
        Assert.Equal(7, Table.CoinStacks.Count(stack => stack.CoinStackSection == 0));
        var sizes = Table.CoinStacks.Sum(stack => stack.CoinStackSize);
        Earn(stacks: 20);
        Assert.Equal(14, Table.CoinStacks.Count);
        Assert.Equal(sizes + 20, Table.CoinStacks.Sum(stack => stack.CoinStackSize));
        Assert.Equal(34 * 2, Table.CoinStacks.Sum(stack => stack.CurrencyValue));

        Table.ClaimInstantly(skipFlyingIcons: true);
        Assert.Equal(34 * 2, m_kitchen.Coins);
        Assert.Empty(m_icons);
        Assert.False(Table.HasCoinsOnTable());
    }

    [Fact]
    public void ARivalsStackBurstsWhenItsSideIsTapped()
    {
        // Both wins go to one stack of size 2.
        App.GameEventManager.CoinStackEarned(50, useMaxIcons: true, maxIcons: 3);
        App.GameEventManager.CoinStackEarned(50, useMaxIcons: true, maxIcons: 3);
        Assert.Equal(2, Table.CoinStacks[0].CoinStackSize);
        Table.ClaimCoinStack(Table.CoinStacks[0], false, false, 0);
        Table.ClaimAllCoinStacks(skipFlyingIcons: false);
        Assert.Equal([3, 1], m_icons);
        m_kitchen.Game.Play(1.5);
        Assert.Equal(100, m_kitchen.Coins);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(1.45)]
    public void ClosingTheGamePaysForAWinAtOnce(double secondsAfterTheWin)
    {
        m_kitchen.StandIn(trophies: 1);
        m_kitchen.World.StartBossButtonPressed();
        m_kitchen.Game.Play(1.6);
        m_kitchen.World.ProgressSubNodeWithAllGenerators(1e9);
        m_kitchen.Game.Play(secondsAfterTheWin);
        // Both cases close at a different moment after the win. The full 225 must be there at
        // once, without further play, and playing on must leave nothing on the table.
        Table.ClaimBeforeClosing();
        Assert.Equal(10 * 22.5, m_kitchen.Coins);
        m_kitchen.Game.Play(3);
        Assert.False(Table.HasCoinsOnTable());
        Assert.True(App.GameStateManager.IsPlaying);
    }

    private static void Earn(int stacks)
    {
        for (var i = 0; i < stacks; i++)
            App.GameEventManager.CoinStackEarned(2, useMaxIcons: false, maxIcons: 2);
    }
}
