/*
 * Works out whether one feature is locked, teased or open, from progress and subscription
 * definitions. Initialize sets the first state and must run before AddEvents, which subscribes
 * only while the feature is not open. Each progress event then updates the state, until opening is
 * announced and the handlers are removed.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

/// <summary>Follows the player's progress in the main game until its feature opens.</summary>
public sealed class FeatureUnlock(FeatureID featureID)
{
    public FeatureState State { get; private set; }

    public bool IsUnlocked => State == FeatureState.Unlocked;

    /// <summary>
    /// Looked up anew at each read. With no entry, progress can never open the feature.
    /// </summary>
    private TutorialFeatureUnlock? Thresholds =>
        App.DefinitionManager.GetTutorialFeatureUnlockDatabase().GetTutorialFeatureUnlockByID(featureID);

    public void Initialize()
    {
        UpdateFromProgression(WorldProgressionManager.Instance?.GetModeProgressionData(ModeType.MainMode));
        // Runs after the progress check so that it has the last word. A missing store manager
        // gives null, which does not equal true.
        if (StoreManager.Instance?.SubscriptionDefinitions.Exists(
            subscription => subscription.UnlockedFeatures.Contains(featureID)) == true)
        {
            State = FeatureState.Unlocked;
        }
    }

    public void AddEvents()
    {
        if (IsUnlocked || Thresholds is not { } at)
            return;
        // A feature that needs nodes has to be checked after each node; the others only when world
        // progression completes.
        if (at.NodeProgression != 0)
            App.GameEventManager.OnProgressionNodeComplete += UpdateFeatureUnlock;
        else
            App.GameEventManager.OnWorldProgressionComplete += UpdateFeatureUnlock;
    }

    public void RemoveEvents()
    {
        // An open feature has nothing to remove: it either never subscribed or stopped by itself
        // on opening.
        if (!IsUnlocked)
            StopListening();
    }

    private void StopListening()
    {
        // Only one of the two was added, but removing an absent handler does nothing.
        App.GameEventManager.OnProgressionNodeComplete -= UpdateFeatureUnlock;
        App.GameEventManager.OnWorldProgressionComplete -= UpdateFeatureUnlock;
    }

    private void UpdateFeatureUnlock(ProgressionData progression)
    {
        UpdateFromProgression(progression);
        if (!IsUnlocked)
            return;
        // The state is already set here, so listeners can read it. Reaching the teased state is
        // not announced.
        App.GameEventManager.FeatureLockUpdated(featureID, FeatureState.Unlocked);
        StopListening();
    }

    private void UpdateFromProgression(ProgressionData? progression)
    {
        if (progression is null || ModeManager.Current != ModeType.MainMode || Thresholds is not { } at)
            return;
        var trophies = progression.WorldProgression;
        if (at.CarrotThreshold <= trophies)
            State = FeatureState.Carrotting;
        // Tested last, so opening overrides teasing. With a carrot threshold of 2, world
        // progression 5 and node 3, 2 trophies tease, 5 trophies at node 2 still tease, and 5 at
        // node 3 or 6 at node 0 open it.
        if (trophies > at.WorldProgression || (trophies == at.WorldProgression && progression.Node >= at.NodeProgression))
            State = FeatureState.Unlocked;
    }
}
