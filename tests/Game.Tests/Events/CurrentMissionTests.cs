/*
 * Checks how the current mission is chosen: drawn at random without giving the same one twice
 * running, and carried over from the save while it can still be won.
 */
namespace CrumbClub.Game.Events;

[Collection("Screen")]
public sealed class CurrentMissionTests
{
    [Fact]
    public void EveryOtherMissionIsAsLikelyToBeNext()
    {
        using var game = new TestGame();
        game.AddAllManagers();
        var missions = CurrentMissionManager.Instance!;
        var draws = new Dictionary<string, int>();
        var last = missions.GetCurrentMission().Definition.ID;
        for (var i = 0; i < 4000; i++)
        {
            var next = missions.GetNewMission().Definition.ID;
            Assert.NotEqual(last, next);
            draws[next] = draws.GetValueOrDefault(next) + 1;
            last = next;
        }

        Assert.Equal(5, draws.Count);
        // One mission is left out of each draw and five remain, so 4000 draws give about 800
        // apiece; 100 more or less allows for chance.
        Assert.All(draws.Values, static count => Assert.InRange(count, 700, 900));
    }

    [Theory]
    [InlineData("Trophies_1", false, "Trophies_1")]
    [InlineData("gone", false, null)]
    [InlineData("Trophies_1", true, null)]
    public void GoesOnWithTheSavedMissionUnlessThereIsNothingToWin(string id, bool isClaimed, string? expected)
    {
        using var game = new TestGame();
        // Set before the managers are added, so that the saved mission is there when they start. A
        // saved value of 1 completes Trophies_1; an unknown ID or a claimed reward leads to a new
        // mission.
        game.Profile.PlayerProfile.ClickerPlayerProfileProgression.CurrentMission = new MissionSaveData(id, 1, isClaimed);
        game.AddAllManagers();
        var mission = CurrentMissionManager.Instance!.GetCurrentMission();
        if (expected is null)
            Assert.StartsWith("current_mission_", mission.Definition.ID);
        else
            Assert.Equal((expected, true), (mission.Definition.ID, mission.MissionCompleted));
    }
}
