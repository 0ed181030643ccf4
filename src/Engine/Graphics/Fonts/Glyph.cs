using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>
/// A drawn letter: how far the pen moves on, where its picture lies seen from the pen on the baseline,
/// and where that picture is in the font's texture.
/// </summary>
public readonly record struct Glyph(char Character, int Size, float Advance, Rect Box, Vector2 UvBottomLeft,
    Vector2 UvTopRight);
