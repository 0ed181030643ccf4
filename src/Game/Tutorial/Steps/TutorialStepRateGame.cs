using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Asks whether the player likes the game, unless they have said so.</summary>
public sealed class TutorialStepRateGame : TutorialStep
{
    public float InputBlockerWaitTime { get; init; } = 1;

    public SceneName SceneName { get; init; } = SceneName.RateGame;

    public override IEnumerator OnStep()
    {
        if (ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStats.HasBeenAskedToRate)
            yield break;
        var screens = SceneStateManager.Instance!;
        LetPlayerCloseScreens(true);
        yield return Wait.Until(() => screens.AllClosableScreensClosed);
        LetPlayerCloseScreens(false);
        yield return screens.LoadRoutine(SceneName);
        yield return Wait.Seconds(InputBlockerWaitTime);
    }
}
