using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class SurpriseTests
{
    /// <summary>Neither screen has another way out, and fights wait for both.</summary>
    [Theory]
    [InlineData(SceneName.DailySpin, "DailySpinClaim")]
    [InlineData(SceneName.Gacha, "Claim")]
    public void APrizeCanBeTakenThoughItsCelebrationFails(SceneName scene, string button)
    {
        var faults = new List<string>();
        using var game = new PlayedGame(complain: faults.Add);
        game.Become(PlayerState.Month);
        game.Watch = static () =>
        {
            foreach (var screen in SceneStateManager.Instance!.OpenScreens)
            {
                if (screen is DailySpinScreen wheel)
                    wheel.Confetti = null!;
                else if (screen is GachaScreen bowl)
                    bowl.Rays = null!;
            }
        };
        game.Show(scene);
        game.StepUntil(() => game.Screen.Find(button) is not null, "way out");
        Assert.Single(faults);
        game.Click(button);
        game.StepUntil(() => !SceneStateManager.Instance!.IsSceneLoaded(scene), "kitchen");
    }
}
