using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Has the player open the tab of the parties, unless it is open.</summary>
public sealed class TutorialStepCheckForSpecialEventsTabOpen : TutorialStep
{
    public string InputID { get; init; } = "";

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => App.DefinitionManager.GetTutorialStepDatabase().CanAppear(InputID);

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (!IsShown<TutorialLimitedTimeEventsTabCheck>())
            yield return ForceTap(InputID, Darken);
    }
}
