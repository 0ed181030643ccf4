using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A named look for runs of text.</summary>
/// <param name="FontScale">Factor on the text's own size.</param>
/// <param name="ColourText">A colour in HTML notation, or the key of one in the theme.</param>
public sealed record CustomStyle(string Key, FontStyle FontStyle, float FontScale, string ColourText)
{
    private MasterColour? m_colour;

    public Colour Colour => Resolved.Colour;

    /// <summary>Whether the colour's alpha replaces that of the text.</summary>
    public bool OverrideAlpha => Resolved.OverrideAlpha;

    private MasterColour Resolved => m_colour ??= Resolve();

    internal void ForgetColour() => m_colour = null;

    private MasterColour Resolve()
    {
        if (Colour.TryParseHtml(ColourText, out var colour))
            return new MasterColour("", colour, OverrideAlpha: false);
        return MasterColourList.Instance?.GetColour(ColourText)
            ?? new MasterColour("", Colour.Magenta, OverrideAlpha: false);
    }
}
