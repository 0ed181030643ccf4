using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Tutorial;

/// <summary>Who made the game, read to an attentive audience.</summary>
public sealed class CreditsScreen : ScreenBase
{
    public GameText CreditsText { get; set; } = null!;

    public ScrollView Scroll { get; set; } = null!;

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void RefreshScreen()
    {
        CreditsText.Text = DefinitionManager.Load<CreditsDatabase>(DefinitionManager.Folder).GetCredits();
        Stage.CanvasUpdates.LayOutNow(CreditsText.Object);
        Scroll.VerticalNormalisedPosition = 0;
    }
}
