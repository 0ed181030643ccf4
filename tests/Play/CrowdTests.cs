using System.Numerics;
using CrumbClub.Game.Progression;

namespace CrumbClub.Play;

public sealed class CrowdTests
{
    private const float c_bottomOfCounters = 960 - 228;
    private const float c_earsAboveFeet = 5;

    [Fact]
    public void TheFarthestFriendIsNotHiddenByTheCountersAfterARestart()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 60, cats: 28);
        game.Step(2, frame: 0.1);
        var farthest = GameVisualsManager.Instance!.ActiveCats.MaxBy(static cat => cat.Transform.Position.Y)!;
        var ears = farthest.Transform.LocalToWorld(new Vector2(0, c_earsAboveFeet));
        Assert.InRange(GameCamera.Instance!.Camera!.WorldToCanvas(ears).Y, 0, c_bottomOfCounters);
    }
}
