using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player presses one button.</summary>
public sealed class TutorialStepForceInput : TutorialStep
{
    public string InputID { get; init; } = "";

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => App.DefinitionManager.GetTutorialStepDatabase().CanAppear(InputID);

    public override IEnumerator OnStep() => ForceTap(InputID, Darken);
}
