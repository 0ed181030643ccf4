using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player opens a sheet, unless it is open.</summary>
public sealed class TutorialStepCheckForBottomTabOpen : TutorialStep
{
    public string InputID { get; init; } = "";

    public BottomBarButtonType TabToOpen { get; init; }

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => SceneTable.Tabs.Contains(TabToOpen);

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (SceneStateManager.Instance!.CurrentlyOpenBottomMenu() != TabToOpen)
            yield return ForceTap(InputID, Darken);
    }
}
