using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>The colours of screens, from the palette.</summary>
public static class KitColours
{
    /// <summary>Texts on cream and cards.</summary>
    public static Colour Ink => Named("ink");

    /// <summary>Second texts on cream and cards.</summary>
    public static Colour InkSoft => Named("inkSoft");

    /// <summary>Better numbers than before.</summary>
    public static Colour Gain => Named("gain");

    public static Colour Header => Named("header");

    public static Colour Cream => Named("cream");

    public static Colour CtaText => Named("ctaText");

    /// <summary>Tint of disabled controls.</summary>
    public static Colour Disabled => Named("buttonDisabled");

    public static Colour DisabledText => Named("disabledText");

    /// <summary>Dark edges of white texts: on teal, on coral, on the berry bar and on the world.</summary>
    public static Colour OnStandard => Named("standardLine");

    public static Colour OnHeader => Named("headerLine");

    public static Colour OnBar => Named("barLine");

    public static Colour OnWorld => Named("outline");

    /// <summary>Dark grounds and shades under white texts.</summary>
    public static Colour Dusk => OnBar;

    /// <summary>Lies over the world while a popup is open.</summary>
    public static Colour Veil { get; } = Colour.FromRgb(0x3A1028);

    private static Colour Named(string name) => MasterColourList.Instance?.GetColour(name).Colour ?? Colour.Magenta;
}
