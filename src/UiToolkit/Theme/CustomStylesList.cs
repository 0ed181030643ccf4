using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The text styles that markup can call by name.</summary>
public sealed class CustomStylesList
{
    private readonly Dictionary<string, CustomStyle> m_styles;

    public CustomStylesList(IReadOnlyList<CustomStyle> styles)
    {
        CustomStyles = styles;
        m_styles = styles.ToDictionary(style => style.Key, StringComparer.Ordinal);
    }

    /// <summary>The game's own list; the program sets it before the first screen.</summary>
    [field: ThreadStatic]
    public static CustomStylesList? Instance { get; set; }

    public IReadOnlyList<CustomStyle> CustomStyles { get; }

    /// <summary>An unknown key gives plain magenta letters.</summary>
    public (FontStyle FontStyle, float FontScale, Colour Colour, bool OverrideAlpha) GetStyle(ReadOnlySpan<char> key) =>
        m_styles.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var style)
            ? (style.FontStyle, style.FontScale, style.Colour, style.OverrideAlpha)
            : (FontStyle.Normal, 1, Colour.Magenta, false);

    /// <summary>Has every style look its colour up again.</summary>
    public void InvalidateColourCache()
    {
        foreach (var style in CustomStyles)
            style.ForgetColour();
    }
}
