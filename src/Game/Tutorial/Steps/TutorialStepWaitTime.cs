using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Game.Tutorial;

/// <summary>A moment to look.</summary>
public sealed class TutorialStepWaitTime : TutorialStep
{
    public float WaitTime { get; init; }

    /// <summary>Stands still with the game.</summary>
    public bool GameClock { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return GameClock ? Wait.Seconds(WaitTime) : Wait.RealSeconds(WaitTime);
    }
}
