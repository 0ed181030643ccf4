using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

[Collection("Screen")]
public sealed class MapTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();

    private static ProgressionRewardManager Track => ProgressionRewardManager.Instance!;

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void EveryPrizeOfSixPagesIsPaidOnceAndNoneIsSkipped()
    {
        m_studio.Game.AddAllManagers();
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 300;
        SceneStateManager.Instance!.Load(SceneName.Map);
        m_studio.Game.Play(0.5);
        var map = MapScreen.Instance!;
        for (var prize = 0; prize < 30; prize++)
        {
            Assert.Equal(5, map.MapSegments.Count);
            var ready = Assert.Single(map.MapSegments, static place => place.Look == "Prize");
            Assert.Equal((10 * (prize + 1), prize % 5), (ready.Threshold, map.MapSegments.Count(static place => place.Look == "Claimed")));
            ready.PrizeButton.Button.Press();
            m_studio.Game.Play(0.4);
            if (map.ProgressionRewardScreen.IsOpen())
            {
                map.ProgressionRewardScreen.ClaimButtonPressed(prize % 2);
                map.ProgressionRewardScreen.ClaimButtonPressed(prize % 2);
                m_studio.Game.Play(0.1);
            }
            m_studio.Press(Key.Escape);
            Assert.Equal(prize, Track.LastClaimedRewardIndex);
            m_studio.Game.Play(0.1);
            // The last present of a page is still in sight while the page turns.
            ready.PrizeButton.Button.Press();
            m_studio.Game.Play(0.4);
            Assert.False(map.ProgressionRewardScreen.IsOpen() || map.ProgressionCurrencyRewardPopup.IsOpen());
            if (prize is 2 or 4)
                m_studio.Photograph($"map-after-{prize + 1}");
            m_studio.Game.Play(0.8);
        }
        Assert.Null(Track.GetNextAvailableRewardDefinition());
        Assert.Equal(5, m_studio.Game.Wallet.GetCurrency(CurrencyType.SeedType4).Value);
        Assert.Equal("Boss", map.MapSegments[^1].Look);
        Assert.Equal("<sprite name=Trophy> 300 / 310", map.MapSegments[^1].Progress);
        m_studio.AwaitCats(map.Object);
        m_studio.Photograph("map-rival");
    }
}
