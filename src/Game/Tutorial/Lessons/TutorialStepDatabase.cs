using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>All lessons.</summary>
public sealed class TutorialStepDatabase
{
    private Dictionary<TutorialStep, int>? m_cachedSequenceIds;

    public List<TutorialStepSequence> TutorialStepSequences { get; init; } = [];

    /// <summary>Lessons that begin when something goes wrong, not when something opens.</summary>
    public List<TutorialStepContextualLost> ContextualStepSequences { get; init; } = [];

    /// <summary>The buttons that lessons point at, each with the screens that have it.</summary>
    [JsonPropertyName("buttons")]
    public Dictionary<string, TutorialButton> Buttons { get; init; } = [];

    /// <summary>The game has a screen with that button.</summary>
    public bool CanAppear(string buttonID) => Buttons.TryGetValue(buttonID, out var button) && button.CanAppear;

    public TutorialStepSequence? GetTutorialStepSequenceByID(string? id) =>
        TutorialStepSequences.Find(sequence => sequence.ID == id);

    public TutorialStepSequenceContextual? GetContextualStepSequenceByID(string? id) =>
        ContextualStepSequences.Find(sequence => sequence.ID == id);

    public TutorialStepSequence? GetTutorialStepSequenceByFeature(FeatureID id) =>
        TutorialStepSequences.Find(sequence => sequence.FeatureTrigger == id);

    /// <summary>The number of a step in analytics: its place among all reported steps, in the order in which players reach them.</summary>
    public int GetSequenceId(TutorialStep step) => (m_cachedSequenceIds ??= PopulateSequenceIds())[step];

    /// <summary>The number of the step that ends the first lessons, those up to the shop; -1 if none is reported.</summary>
    public int GetFinalNufStepNumber()
    {
        var last = GetTutorialStepSequenceByFeature(FeatureID.BottomStore)?.SequenceSections
            .SelectMany(static section => section.Sequence).LastOrDefault(static step => step.SendAnalyticsEvent);
        return last is null ? -1 : GetSequenceId(last);
    }

    private Dictionary<TutorialStep, int> PopulateSequenceIds()
    {
        var features = App.DefinitionManager.GetTutorialFeatureUnlockDatabase().Definitions
            .OrderBy(static unlock => unlock.WorldProgression).Select(static unlock => unlock.ID).ToList();
        var steps = TutorialStepSequences
            .Where(static sequence => !sequence.IsContextualSequence)
            .OrderBy(sequence => sequence.FeatureTrigger is { } trigger ? features.IndexOf(trigger) : -1)
            .SelectMany(static sequence => sequence.SequenceSections)
            .SelectMany(static section => section.Sequence)
            .Where(static step => step.SendAnalyticsEvent);
        return steps.Select(static (step, place) => (step, place)).ToDictionary();
    }
}
