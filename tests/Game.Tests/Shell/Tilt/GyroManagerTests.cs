namespace CrumbClub.Game.Shell;

public sealed class GyroManagerTests
{
    [Fact]
    public void TheTiltChangesOnceAFrameWhileSomethingFollowsIt()
    {
        using var game = new TestGame();
        var gyro = game.Add<GyroManager>();
        var tilts = new List<(float X, float Y)>();
        Action<float, float> follow = (x, y) => tilts.Add((x, y));
        for (var turn = 1; turn <= 2; turn++)
        {
            App.GameEventManager.OnPhoneRotation += follow;
            gyro.UpdateGyroToggle();
            gyro.UpdateGyroToggle();
            game.Play(1);
            App.GameEventManager.OnPhoneRotation -= follow;
            gyro.UpdateGyroToggle();
            game.Play(1);
            Assert.InRange(tilts.Count, 30 * turn, 32 * turn);
        }

        Assert.Equal(tilts.Count, tilts.Distinct().Count());
    }
}
