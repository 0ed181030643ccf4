using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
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
        var lines = DefinitionManager.Load<CreditsDatabase>(DefinitionManager.Folder).CreditsList;
        CreditsText.Text = new CreditsDatabase { CreditsList = lines.ConvertAll(Translate) }.GetCredits();
        Stage.CanvasUpdates.LayOutNow(CreditsText.Object);
        Scroll.VerticalNormalisedPosition = 0;
    }

    /// <summary>A line is the key of a text, or a name that every language leaves as it is.</summary>
    private static string Translate(string line) =>
        LocalisationManager.Instance.TryTranslate(line, out var text) ? text : line;
}
