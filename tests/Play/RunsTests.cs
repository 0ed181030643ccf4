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
        game.Restart();
        game.Minimise(seconds: 20);
        Assert.Equal(3, Sessions);
        game.Restart();
        Assert.Equal(4, Sessions);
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

    private static string? Look => ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle.SerializedValue;

    private static int Sessions => DefaultSave.Instance.GetInt("param:sc");
}
