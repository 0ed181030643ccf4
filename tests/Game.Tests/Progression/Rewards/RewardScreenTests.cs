using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class RewardScreenTests : ScreenTest
{
    [Fact]
    public void ThePlayerChoosesAPieceAndSeesIt()
    {
        Studio.Game.AddAllManagers();
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 63;
        for (var i = 0; i < 5; i++)
            ProgressionRewardManager.Instance!.ClainNextCurrencyReward(new RewardDefinition { ID = "gems", PremiumCurrencyValue = 1 });
        var choice = ProgressionRewardScreen.Create(Canvas);
        var offered = ProgressionRewardManager.Instance!.GetNextAvailableRewardDefinition()!.ItemIDs;
        choice.OpenScreen();
        Assert.StartsWith("60 ", choice.SubHeaderText!.Text, StringComparison.Ordinal);
        Studio.Game.Play(0.5);
        Studio.AwaitCats(Canvas);
        Studio.Photograph("RewardChoice");
        Studio.Press(Key.Escape);
        Assert.True(choice.IsOpen());

        Studio.Click(776, 1380);
        Studio.Game.Play(1);
        Assert.Equal((false, true), (Owns(0), Owns(1)));
        Studio.Photograph("RewardItem");
        Studio.Click(776, 1380);
        Studio.Click(540, 1560);
        Studio.Game.Play(0.5);
        Assert.False(choice.GetPopupParent().ActiveSelf);
        Assert.Equal(5, ProgressionRewardManager.Instance.LastClaimedRewardIndex);
        Assert.Empty(SceneStateManager.Instance!.OpenScreens);

        bool Owns(int index) => PlayerInventoryManager.Instance!.OwnsItemID(offered[index]);
    }
}
