using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player turns to the donut races.</summary>
public sealed class TutorialStepCheckForDailyDonutsTabOpen : TutorialStep
{
    /// <summary>Stands on the page of the races only.</summary>
    private const string c_startButton = "DonutsStart";

    public string InputID { get; init; } = "";

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => App.DefinitionManager.GetTutorialStepDatabase().CanAppear(InputID);

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (TutorialManager.ForcedButton(c_startButton) is null)
            yield return ForceTap(InputID, Darken);
    }
}
