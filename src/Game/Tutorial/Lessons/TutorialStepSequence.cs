using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>A lesson.</summary>
public class TutorialStepSequence
{
    public string ID { get; init; } = "";

    /// <summary>The lesson starts when this feature is unlocked.</summary>
    public FeatureID? FeatureTrigger { get; init; }

    /// <summary>A lesson that must come before, such as one in which the player is given what this one needs.</summary>
    public string? After { get; init; }

    /// <summary>Begins only when nothing is open. Other lessons close what is, unless they had to wait for their turn.</summary>
    public bool IsPatient { get; init; }

    public ContextualSequenceCondition? ContextualSequenceCondition { get; init; }

    public List<TutorialStepSequenceSection> SequenceSections { get; init; } = [];

    public bool IsContextualSequence => ContextualSequenceCondition is not null;

    public bool HasMetContextualCondition => ContextualSequenceCondition?.CheckCondition() ?? true;

    /// <summary>Every screen it leads to is there. Otherwise it waits for a version of the game that has them.</summary>
    public bool CanBeTaught => SequenceSections.TrueForAll(
        static section => section.Sequence.TrueForAll(static step => step.CanBeDone));
}
