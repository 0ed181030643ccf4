using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The chef says a line that stays, or steps back.</summary>
public sealed class TutorialStepDialogue : TutorialStep
{
    private const double c_readSeconds = 1;

    public DialogueState State { get; init; }

    public TutorialDialogue Dialogue { get; init; } = new();

    public override IEnumerator OnStep()
    {
        if (State != DialogueState.Open)
        {
            yield return AwaitReader();
            App.GameEventManager.HideTutorialDialogue(keepBacking: State == DialogueState.CloseWithBacking);
            yield break;
        }

        yield return Say(Dialogue, c_readSeconds);
    }
}
