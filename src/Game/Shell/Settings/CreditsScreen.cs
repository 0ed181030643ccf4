using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The credits, which scroll by before an audience of cats.</summary>
public sealed class CreditsScreen : ScreenBase
{
    private const float c_unitsASecond = 46;
    private const float c_secondsAtEnd = 0.8f;
    private const float c_secondsToWindBack = 1.6f;
    private const float c_secondsToStart = 4;

    private float m_time;
    private float m_place;
    private bool m_isInHand;

    public GameText CreditsText { get; set; } = null!;

    public ScrollView Scroll { get; set; } = null!;

    /// <summary>Hides the lines until it is known where they end.</summary>
    public CanvasGroup Lines { get; set; } = null!;

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void RefreshScreen()
    {
        var lines = DefinitionManager.Load<CreditsDatabase>(DefinitionManager.Folder).CreditsList;
        CreditsText.Text = new CreditsDatabase { CreditsList = lines.ConvertAll(Translate) }.GetCredits();
        (m_time, m_place, m_isInHand) = (0, float.NaN, false);
        Lines.Alpha = 0;
    }

    /// <summary>The lines rewind from their end to the first one, then scroll by until the player scrolls them.</summary>
    protected override void OnUpdate()
    {
        m_time += Stage.Time.Delta;
        var hidden = Scroll.Content.Rect.Height - Scroll.Viewport.Rect.Height;
        // Credits that fit without scrolling fade in.
        Lines.Alpha = hidden > 0 ? 1 : Math.Min(1, m_time);
        if (hidden <= 0)
            return;
        m_isInHand |= MathF.Abs(Scroll.VerticalNormalisedPosition - m_place) > 0.01f;
        if (m_isInHand)
            return;
        var place = m_time < c_secondsToStart
            ? Easing.InOutSine(Math.Clamp((m_time - c_secondsAtEnd) / c_secondsToWindBack, 0, 1))
            : Math.Max(0, 1 - (m_time - c_secondsToStart) * c_unitsASecond / hidden);
        if (place != m_place)
            Scroll.VerticalNormalisedPosition = m_place = place;
    }

    /// <summary>A line is the key of a text, or a name that every language leaves as it is.</summary>
    private static string Translate(string line) =>
        LocalisationManager.Instance.TryTranslate(line, out var text) ? text : line;
}
