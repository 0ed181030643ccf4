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

    private static int Sessions => DefaultSave.Instance.GetInt("param:sc");
}
