using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits for some seconds.</summary>
public sealed class TutorialStepWaitTime : TutorialStep
{
    public float WaitTime { get; init; }

    /// <summary>Counts seconds of the game's clock, which can be slowed or stopped, not real ones.</summary>
    public bool GameClock { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return GameClock ? Wait.Seconds(WaitTime) : Wait.RealSeconds(WaitTime);
    }
}
