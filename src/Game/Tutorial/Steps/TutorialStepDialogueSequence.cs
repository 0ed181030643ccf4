using System.Collections;

namespace CrumbClub.Game.Tutorial;

/// <summary>The chef says some lines, one after the other.</summary>
public sealed class TutorialStepDialogueSequence : TutorialStep
{
    private const double c_firstReadSeconds = 1;

    public List<TutorialDialogue> DialogueSequence { get; init; } = [];

    public override IEnumerator OnStep()
    {
        for (var i = 0; i < DialogueSequence.Count; i++)
            yield return Say(DialogueSequence[i], i == 0 ? c_firstReadSeconds : TutorialDialogue.MinWaitTime);
    }
}
