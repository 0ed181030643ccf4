/*
 * Shows missions in a list on a test screen and checks the order of its rows and the text of their
 * rewards. Rows keeps the order in which the missions were handed in, while the place on screen is
 * the sibling index, so Order gives the row indices from top to bottom.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

public sealed class MissionListTests : ScreenTest
{
    [Fact]
    public void WhatCanBeClaimedComesFirstAndWhatWasClaimedLast()
    {
        Studio.Game.AddAllManagers();
        var list = MissionList.Create(Canvas, 32, 816);
        list.Show(
        [
            Load("DailyDonutAttempts_1", 1, isClaimed: true),
            Load("TapAndAutoTap_1", 640),
            Load("PlayTime_2", 160),
            Load("OutfitPhoto_1", 0),
            Load("Trophies_1", 1)
        ]);
        // Trophies_1, index 4, is finished and leads; the claimed index 0 ends the list, and the
        // unfinished three keep their order.
        Assert.Equal([4, 1, 2, 3, 0], Order());
        Studio.Photograph("missions");
        var texts = new List<GameText>();
        list.Object.GetAllInChildren(texts);
        Assert.Contains("Take bites: 1,000", texts.Select(static text => text.Text));

        // The click falls 850 by 80 into the list, on the top row, so Trophies_1 is claimed and
        // sinks below the row claimed before it.
        Studio.Click(32 + 850, 816 + 80);
        Studio.Game.Play(0.5);
        Assert.Equal([1, 2, 3, 0, 4], Order());
        Assert.True(list.Rows[4].IsClaimed);
        Studio.Photograph("missions-claimed");

        List<int> Order() => [.. Enumerable.Range(0, 5).OrderBy(row => list.Rows[row].Object.SiblingIndex)];
    }

    [Fact]
    public void ACoinRewardGrowsWithATrophyWhileItIsShown()
    {
        Studio.Game.AddAllManagers();
        var list = MissionList.Create(Canvas, 32, 816);
        var mission = Load("TapAndAutoTap_1", 640);
        list.Show([mission]);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression += 30;
        // The trophies were raised directly, so this event has to make the row write its coins
        // again.
        App.GameEventManager.TrophyGained();
        var texts = new List<GameText>();
        list.Object.GetAllInChildren(texts);
        Assert.Contains(texts, text => text.Text.Contains(mission.RewardDefinition!.PrimaryRewardAsRichTextString(), StringComparison.Ordinal));
    }

    private static Mission Load(string id, double value, bool isClaimed = false)
    {
        var mission = new Mission();
        mission.Initialize(App.DefinitionManager.GetMissionDatabase().GetDefinitionByID(id)!, new MissionSaveData(id, value, isClaimed));
        return mission;
    }
}
