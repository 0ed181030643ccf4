using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>How a label is written.</summary>
/// <param name="Size">Height of the letters at most; a text that is too long gets smaller, but stays legible.</param>
/// <param name="IsReading">In the lighter font for long texts.</param>
public readonly record struct TextLook(int Size, Colour Colour, Colour? Outline = null, bool IsReading = false)
{
    public const int Title = 62;
    public const int Button = 50;
    public const int Number = 40;
    public const int Body = 34;
    public const int Small = 28;

    /// <summary>Nothing is written smaller.</summary>
    public const int Least = 26;

    /// <summary>The secondary colour on cream and cards.</summary>
    public TextLook Soft => this with { Colour = KitColours.InkSoft };

    /// <summary>Dark on cream and cards.</summary>
    public static TextLook Bold(int size) => new(size, KitColours.Ink);

    /// <summary>The same in the lighter font.</summary>
    public static TextLook Reading(int size) => new(size, KitColours.Ink, IsReading: true);

    /// <summary>White with the dark edge that its ground asks for, such as <see cref="KitColours.OnWorld"/>.</summary>
    public static TextLook White(int size, Colour outline) => new(size, Colour.White, outline);
}
