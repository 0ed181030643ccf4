using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player opens a sheet, unless it is open.</summary>
public sealed class TutorialStepCheckForBottomTabOpen : TutorialStep
{
    public string InputID { get; init; } = "";

    public BottomBarButtonType TabToOpen { get; init; }

    public bool Darken { get; init; } = true;

    /// <summary>An open sheet is closed first: it may show another page, or another cat, than the lesson speaks of.</summary>
    public bool OpenAnew { get; init; }

    public override bool CanBeDone => SceneTable.Tabs.Contains(TabToOpen);

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        var screens = SceneStateManager.Instance!;
        if (OpenAnew && screens.IsBottomMenuOpen())
            screens.CloseAllScreens();
        if (screens.CurrentlyOpenBottomMenu() != TabToOpen)
            yield return ForceTap(InputID, Darken);
    }
}
