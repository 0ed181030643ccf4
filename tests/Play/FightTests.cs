using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class FightTests
{
    [Fact]
    public void TheRivalWaitsForAPlayerWhoCantSeeTheTable()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        var world = WorldProgressionManager.Instance!;
        foreach (var page in (ReadOnlySpan<SceneName>)[SceneName.Store, SceneName.LimitedTimeEvents, SceneName.ItemsCollection, SceneName.Social])
        {
            game.Show(page);
            world.StartBossButtonPressed();
            game.Step(4);
            Assert.True(world is { IsVersingBoss: true, IsInBossStartSequence: true }, $"The fight began behind {page}.");
            game.Press(Key.Escape);
            game.StepUntil(() => !world.IsInBossStartSequence, "fight");
            world.RetreatFromBoss();
            game.StepUntil(() => !world.IsVersingBoss, "end of the fight");
            game.Step(2);
        }
    }
}
