using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Has the player open the tab of the donut runs, unless it is open.</summary>
public sealed class TutorialStepCheckForDailyDonutsTabOpen : TutorialStep
{
    /// <summary>A button that exists only on that tab.</summary>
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
