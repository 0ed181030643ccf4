using CrumbClub.Game.Progression;

namespace CrumbClub.Play;

public sealed class CallTests
{
    [Fact]
    public void AFightCallsOnlyWhoeverSeesIt()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        WorldProgressionManager.Instance!.StartBossButtonPressed();
        game.StepUntil(() => game.Screen.Shows("Ready?"), "call");
        foreach (var (tab, isSeen) in (ReadOnlySpan<(string, bool)>)[("store", false), ("clicker", true), ("events", false), ("outfits", false), ("social", false)])
        {
            game.Click(tab);
            game.Step(0.1);
            game.Picture($"call-{tab}");
            Assert.Equal((tab, isSeen), (tab, game.Screen.Shows("Ready?")));
        }
    }
}
