using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

/// <summary>Reads a layout back as a person would: lines from top to bottom, letters from left to right.</summary>
internal static class LaidOutText
{
    public static SmartTextGenerationSettings Settings(float width, float height = 1000, IFont? font = null) => new()
    {
        Font = font ?? new FixedWidthFont(),
        FontSize = 10,
        GenerationExtents = new Vector2(width, height)
    };

    public static SmartTextGenerator Populate(string text, SmartTextGenerationSettings settings, InlineImageSet? images = null)
    {
        var generator = new SmartTextGenerator();
        generator.Populate(text, settings, images);
        return generator;
    }

    public static string Lines(this SmartTextGenerator generator) => string.Join('|', generator.Letters()
        .GroupBy(letter => letter.Place.Y)
        .Select(line => string.Concat(line.OrderBy(letter => letter.Place.X).Select(letter => letter.Character))));

    /// <summary>Each letter with its lower left corner, index and colour.</summary>
    public static IEnumerable<(char Character, Vector2 Place, int Index, Colour32 Colour)> Letters(
        this SmartTextGenerator generator)
    {
        for (var i = 0; i < generator.Verts.Length; i += 4)
        {
            var corner = generator.Verts.Items[i + 3];
            yield return ((char)corner.Uv0.X, corner.Position, (int)corner.Uv1.X, corner.Colour);
        }
    }
}
