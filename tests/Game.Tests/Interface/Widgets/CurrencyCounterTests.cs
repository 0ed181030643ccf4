/*
 * Follows earned currency from the event or the wallet to the counter that shows it.
 * CurrencyFlyingManager decides which counter a currency flies to, the layer on the canvas holds
 * the icons on their way, and the counter's text is checked after game time has passed. The
 * managers are added in the constructor, before a test makes its first counter.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class CurrencyCounterTests : ScreenTest
{
    private readonly CurrencyFlyingManager m_flying;

    public CurrencyCounterTests()
    {
        Studio.Game.Add<VisualDatabasesManager>();
        m_flying = Studio.Game.Add<CurrencyFlyingManager>();
        var layer = Canvas.Add<FlyingCurrencyLayer>();
        // Both parents are the canvas itself, which is why the first test can look for flying
        // icons among its children.
        layer.CoinParent = layer.TopParent = Canvas;
    }

    [Fact]
    public void EarnedGemsFlyToTheirCounterAndAreCounted()
    {
        // A second counter for another currency, so that the icons have a wrong place they could
        // go to.
        Kit.CurrencyCounter(Canvas, 24, 24, 408, 76, CurrencyType.Soft);
        var gems = Kit.CurrencyCounter(Canvas, 456, 24, 288, 76, CurrencyType.Premium);
        App.GameEventManager.CurrencyEarned(
            CurrencyType.Premium, 1250, null, Vector3.Zero, false, CurrencyFlyingPositionConversionType.None, true, 8);
        Studio.Game.Play(0.35);
        Studio.Photograph("flying");
        var icon = Canvas.Children.ToArray().First(IsFlying).Transform;
        var (start, way) = (icon.Position, gems.CurrencyIcon!.Transform.Position - icon.Position);
        Studio.Game.Play(0.1);
        // A positive dot product means that the icon has moved towards the counter, even if its
        // path is curved. The way is measured before the move.
        Assert.True(Vector2.Dot(icon.Position - start, way) > 0);

        Studio.Game.Play(2);
        Assert.Equal("1,250", gems.CurrencyValueText!.Text);
        Assert.DoesNotContain(Canvas.Children.ToArray(), IsFlying);

        // Both name and state are checked, because an icon that has landed may stay on the canvas
        // switched off.
        static bool IsFlying(SceneObject child) => child.Name == "Currency" && child.ActiveSelf;
    }

    [Fact]
    public void CounterThatClosesGivesItsPlaceBack()
    {
        var first = Kit.CurrencyCounter(Canvas, 0, 0, 300, 76, CurrencyType.Soft);
        var second = Kit.CurrencyCounter(Canvas, 0, 100, 300, 76, CurrencyType.Soft);
        // ItemCurrency1 has no counter here and is sent to the one for soft currency, where the
        // newest counter comes first.
        Assert.Same(second.CurrencyFlyingLocator!.Transform, m_flying.GetDestinationByType(CurrencyType.ItemCurrency1));

        second.Object.SetActive(false);
        Assert.Same(first.CurrencyFlyingLocator!.Transform, m_flying.GetDestinationByType(CurrencyType.Soft));

        // Destroyed as soon as it is made. The place goes back to the first counter, past the
        // second, which is still switched off.
        Kit.CurrencyCounter(Canvas, 0, 200, 300, 76, CurrencyType.Soft).Object.DestroyNow();
        Assert.Same(first.CurrencyFlyingLocator!.Transform, m_flying.GetDestinationByType(CurrencyType.Soft));
    }

    [Fact]
    public void ShortWaysAreCountedOneByOne()
    {
        // Added before the counter exists and without updating the interface, so the counter
        // starts from 1,000 and only the 50 below are counted up.
        Studio.Game.Wallet.AddCurrency(CurrencyType.Premium, 1000, save: false, updateUI: false);
        var gems = Kit.CurrencyCounter(Canvas, 0, 0, 300, 76, CurrencyType.Premium);
        Studio.Game.Wallet.AddCurrency(CurrencyType.Premium, 50, save: false, updateUI: true);

        Studio.Game.Play(0.2);
        // Part of the way after 0.2 seconds, and at the end after 0.6 in all. The range leaves
        // room for how the steps fall.
        Assert.InRange(int.Parse(gems.CurrencyValueText!.Text.Replace(",", "")), 1010, 1030);
        Studio.Game.Play(0.4);
        Assert.Equal("1,050", gems.CurrencyValueText.Text);
    }
}
