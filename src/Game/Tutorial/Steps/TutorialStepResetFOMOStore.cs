using System.Collections;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lays other pieces out in the shop.</summary>
public sealed class TutorialStepResetFOMOStore : TutorialStep
{
    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        StoreManager.Instance?.FomoStoreManager.GenerateNewItems(ignoreNUFBlocker: true);
        yield return null;
    }
}
