using System.Collections;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Tutorial;

/// <summary>Shows the surprise bowls of the open shop.</summary>
public sealed class TutorialStepFocusOnGacha : TutorialStep
{
    public override bool CanBeDone => SceneStateManager.Instance?.GetScene(SceneName.Store) is not null;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (StoreScreen.Instance is { } shop)
            yield return shop.StorePopup.ScrollToGacha();
    }
}
