using System.Globalization;
using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    private static readonly Dictionary<string, Colour> s_names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = FromRgb(0x00FFFF),
        ["black"] = FromRgb(0x000000),
        ["blue"] = FromRgb(0x0000FF),
        ["brown"] = FromRgb(0xA52A2A),
        ["cyan"] = FromRgb(0x00FFFF),
        ["darkblue"] = FromRgb(0x0000A0),
        ["fuchsia"] = FromRgb(0xFF00FF),
        ["green"] = FromRgb(0x008000),
        ["grey"] = FromRgb(0x808080),
        ["lightblue"] = FromRgb(0xADD8E6),
        ["lime"] = FromRgb(0x00FF00),
        ["magenta"] = FromRgb(0xFF00FF),
        ["maroon"] = FromRgb(0x800000),
        ["navy"] = FromRgb(0x000080),
        ["olive"] = FromRgb(0x808000),
        ["orange"] = FromRgb(0xFFA500),
        ["purple"] = FromRgb(0x800080),
        ["red"] = FromRgb(0xFF0000),
        ["silver"] = FromRgb(0xC0C0C0),
        ["teal"] = FromRgb(0x008080),
        ["white"] = FromRgb(0xFFFFFF),
        ["yellow"] = FromRgb(0xFFFF00),
    };

    public static Colour White => new(1, 1, 1);

    public static Colour Black => new(0, 0, 0);

    public static Colour Clear => new(0, 0, 0, 0);

    public static Colour Magenta => new(1, 0, 1);

    public static Colour operator *(Colour left, Colour right) =>
        new(left.R * right.R, left.G * right.G, left.B * right.B, left.A * right.A);

    /// <summary>An opaque colour from 0xRRGGBB.</summary>
    public static Colour FromRgb(uint rgb) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    public static Colour Lerp(Colour from, Colour to, float share)
    {
        var mix = Vector4.Lerp(from.ToVector(), to.ToVector(), Math.Clamp(share, 0, 1));
        return new Colour(mix.X, mix.Y, mix.Z, mix.W);
    }

    /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a colour's English name.</summary>
    public static bool TryParseHtml(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = White;
        if (text.IsEmpty)
            return false;
        if (text[0] != '#')
            return s_names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out colour);

        var digits = text[1..];
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        switch (digits.Length)
        {
            case 3 or 4:
                if (digits.Length == 3)
                    value = value << 4 | 15;
                colour = new Colour((value >> 12) / 15f, (value >> 8 & 15) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f);
                return true;
            case 6:
                colour = FromRgb(value);
                return true;
            case 8:
                colour = FromRgb(value >> 8) with { A = (value & 255) / 255f };
                return true;
            default:
                return false;
        }
    }

    /// <summary>For colours written in code; throws on a text that is none.</summary>
    public static Colour Html(string text) =>
        TryParseHtml(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour");

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>"RRGGBBAA", as colours are written in markup after the "#".</summary>
    public string ToHtml() => ((Colour32)this).ToHtml();
}
