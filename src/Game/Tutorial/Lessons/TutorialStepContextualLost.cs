using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Consoles a player who has lost a fight.</summary>
public sealed class TutorialStepContextualLost : TutorialStepSequenceContextual
{
    public override void AddEvents() => App.GameEventManager.OnBossEnded += OnBossEnded;

    public override void RemoveEvents() => App.GameEventManager.OnBossEnded -= OnBossEnded;

    private void OnBossEnded(BossResult result)
    {
        // The tower shows a message of its own, which a lesson would close.
        if (result == BossResult.Lost && ModeManager.Current != ModeType.Tower && HasMetContextualCondition)
            ActivateSequence();
    }
}
