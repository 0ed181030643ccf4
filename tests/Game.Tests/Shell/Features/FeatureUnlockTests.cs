/*
 * Checks that progress moves a feature from locked through announced to unlocked, both when an
 * event reports it and when the manager is initialised. One invented definition replaces the
 * database, so the expected states do not depend on the game's own tables.
 */
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed class FeatureUnlockTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly ProgressionData m_progress;

    public FeatureUnlockTests()
    {
        m_progress = m_game.Add<WorldProgressionManager>().GetModeProgressionData(ModeType.MainMode);
        DefinitionJson.Overwrite(
            App.DefinitionManager.GetTutorialFeatureUnlockDatabase(),
            """{"m_definitions": [{"ID": "Tower", "WorldProgression": 5, "NodeProgression": 3, "CarrotThreshold": 3}]}""");
    }

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The feature needs 5 trophies and node 3. At 5 and 2 it is one node short, while at 6 the
    /// node no longer counts, so 0 will do.
    /// </summary>
    [Theory]
    [InlineData(2, 9, FeatureState.Locked)]
    [InlineData(4, 0, FeatureState.Carrotting)]
    [InlineData(5, 2, FeatureState.Carrotting)]
    [InlineData(5, 3, FeatureState.Unlocked)]
    [InlineData(6, 0, FeatureState.Unlocked)]
    public void ProgressOpensAFeatureAtBootAndInPlay(double trophies, double node, FeatureState state)
    {
        var opened = new List<FeatureID>();
        App.GameEventManager.OnFeatureLockUpdated += (feature, _) => opened.Add(feature);
        var features = m_game.Add<FeatureUnlockManager>();
        features.Initalize();
        Assert.Equal(FeatureState.Locked, FeatureUnlockManager.GetFeatureState(FeatureID.Tower));

        (m_progress.WorldProgression, m_progress.Node) = (trophies, node);
        App.GameEventManager.ProgressionNodeComplete(m_progress);
        // Reported twice on purpose: an unlocked feature must be announced only once.
        App.GameEventManager.ProgressionNodeComplete(m_progress);
        Assert.Equal(state, FeatureUnlockManager.GetFeatureState(FeatureID.Tower));
        Assert.Equal(state == FeatureState.Unlocked ? 1 : 0, opened.Count);

        // Initialising again works the state out from progress alone, as at a start with an
        // existing save.
        features.Initalize();
        Assert.Equal(state, FeatureUnlockManager.GetFeatureState(FeatureID.Tower));
        // Social has no entry in the replaced database, and so does not count as unlocked.
        Assert.False(FeatureUnlockManager.IsFeatureUnlocked(FeatureID.Social));
    }
}
