using System.Runtime.CompilerServices;
using CrumbClub.Core;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

public sealed class RunsTests
{
    [Fact]
    public void StartsAndReturnsAreCountedOverAllRuns()
    {
        using var game = new PlayedGame();
        Assert.Equal(1, Sessions);
        Assert.True(DateOnly.TryParseExact(Parameters.BuildTime, "yyyy-MM-dd", out _));
        game.Restart();
        game.Minimise(seconds: 20);
        Assert.Equal(3, Sessions);
        game.Restart();
        Assert.Equal(4, Sessions);
    }

    [Fact]
    public void AClosedGameIsForgottenOnceTheNextIsOpen()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        var closed = Watch(game);
        game.Restart();
        GC.Collect();
        Assert.False(closed.IsAlive);

        // Apart, so that nothing here holds on to it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Watch(PlayedGame game) => new(game.Stage);
    }

    [Fact]
    public void DrawingsAreRasterisedOnceForAllRuns()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.Restart();
        var drawn = game.RasterisedFiles;
        Assert.NotEmpty(drawn);
        game.Restart();
        Assert.Equal(drawn, game.RasterisedFiles);
    }

    [Fact]
    public void ThePlayerIsAskedForACatUntilThereIsOne()
    {
        using var game = new PlayedGame();
        game.Restart();
        game.StepUntil(() => game.Screen.Find("ThisCat") is not null, "cat to choose");
        game.Step(1);
        game.Click("ThisCat");
        var chosen = Look;
        game.Restart();
        Assert.Null(game.Screen.Find("ThisCat"));
        Assert.Equal(chosen, Look);
    }

    [Fact]
    public void AnotherSavedGameTakesOverWhileTheKitchenIsOpen()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        PlayedGame.Wallet.AddCurrency(CurrencyType.Premium, 30, save: true, updateUI: true);
        using var other = new MemoryStream();
        DefaultSave.Instance.SaveTo(new SaveFileMemoryStream(other));
        PlayedGame.Wallet.AddCurrency(CurrencyType.Premium, 12, save: true, updateUI: true);

        App.Instance!.Begin(other.ToArray());
        game.StepUntil(static () => !App.Instance!.IsBooting, "end of the load screen", atMost: 60);
        game.Step(1);
        game.Picture("other-game");
        Assert.True(game.Screen.Shows("30"));
        game.Eat(static () => Foods > 0, "food eaten");
        game.Restart();
        Assert.Equal(30, PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value);
    }

    private static double Foods => WorldProgressionManager.Instance!.GetCurrentNode();

    private static string? Look => ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle.SerializedValue;

    private static int Sessions => DefaultSave.Instance.GetInt("param:sc");
}
