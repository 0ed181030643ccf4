/*
 * Colours a set of graphics by the button's type, or by one shared colour when it is disabled and
 * that is enabled. Each state change first stops the running fades, then looks up the colour and
 * applies it at once or through new fades. The fades are kept in a list so that the next change or
 * the destruction of this object can stop them.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives graphics the colour for the button's type.</summary>
public sealed class ButtonTypeGraphicTintVisual : SuperButtonVisualHandler
{
    /// <summary>
    /// Not readonly, because OnCloned gives the copy a list of its own.
    /// </summary>
    private List<Motion> m_currentTweens = [];

    public List<TintColour> ButtonTypeColourSet { get; init; } = [];

    public List<Graphic> Graphics { get; init; } = [];

    /// <summary>Seconds that a change of colour takes.</summary>
    public float TweenDuration { get; set; } = 0.25f;

    public bool HandleDisabledColour { get; set; }

    /// <summary>The colour for disabled buttons of any type, used if <see cref="HandleDisabledColour"/> is set.</summary>
    public Colour DisabledColour { get; set; } = new(0.5f, 0.5f, 0.5f, 1);

    public override void OnSelectionStateChanged(
        SuperButtonVisual.SelectionState state, int buttonType, bool isImmediate)
    {
        // Stopped before anything else, so that an old fade can't go on writing over the new
        // colour. If no colour is found, the graphics stay as they are at that moment.
        StopTweens();
        if (FindColour(state, buttonType) is not { } colour)
            return;
        foreach (var graphic in Graphics)
        {
            if (isImmediate || TweenDuration <= 0)
                graphic.Colour = colour;
            else
                m_currentTweens.Add(Fade(graphic, colour));
        }
    }

    protected override void OnDestroy() => StopTweens();

    /// <summary>
    /// Assigns a new list instead of clearing, which would also empty the source's list if the copy
    /// still refers to it.
    /// </summary>
    protected override void OnCloned() => m_currentTweens = [];

    private Colour? FindColour(SuperButtonVisual.SelectionState state, int buttonType)
    {
        if (state == SuperButtonVisual.SelectionState.Disabled && HandleDisabledColour)
            return DisabledColour;
        // The first entry for a type wins. A type without an entry yields null, which leaves the
        // graphics alone.
        foreach (var tint in ButtonTypeColourSet)
        {
            if (tint.ButtonType == buttonType)
                return tint.Colour;
        }
        return null;
    }

    private Motion Fade(Graphic graphic, Colour colour)
    {
        // Captured before the motion starts, so a fade that replaces an interrupted one sets out
        // from the colour reached so far and doesn't jump.
        var start = graphic.Colour;
        return Stage.Motions.Play(
            graphic, TweenDuration, share => graphic.Colour = Colour.Lerp(start, colour, share), Easing.OutQuad);
    }

    private void StopTweens()
    {
        // Fades that have ended stay in the list until this runs, so Stop is called on them too.
        foreach (var tween in m_currentTweens)
            tween.Stop();
        m_currentTweens.Clear();
    }
}
