using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Who made the game, read to an attentive audience.</summary>
public sealed class CreditsScreen : ScreenBase
{
    private const float c_unitsASecond = 46;
    private const float c_secondsToStart = 2.5f;

    private float m_time;
    private float m_place;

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
        Stage.CanvasUpdates.LayOutNow(Scroll.Content.Object);
        Scroll.VerticalNormalisedPosition = m_place = 1;
        m_time = 0;
    }

    /// <summary>The lines roll by until the player takes them in hand.</summary>
    protected override void OnUpdate()
    {
        m_time += Stage.Time.Delta;
        var hidden = Scroll.Content.Rect.Height - Scroll.Viewport.Rect.Height;
        if (m_time < c_secondsToStart || hidden <= 0 || m_place <= 0 || MathF.Abs(Scroll.VerticalNormalisedPosition - m_place) > 0.01f)
            return;
        Scroll.VerticalNormalisedPosition = m_place = Math.Max(0, m_place - c_unitsASecond * Stage.Time.Delta / hidden);
    }

    /// <summary>A line is the key of a text, or a name that every language leaves as it is.</summary>
    private static string Translate(string line) =>
        LocalisationManager.Instance.TryTranslate(line, out var text) ? text : line;
}
