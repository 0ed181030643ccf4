using System.Numerics;

namespace CrumbClub.UiToolkit;

/// <summary>The corner, edge or middle of its rectangle that a text keeps to.</summary>
public enum TextAnchor
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight
}

public static class TextAnchors
{
    /// <summary>The anchor as a place in a rectangle of size one, counted from the lower left corner.</summary>
    public static Vector2 Pivot(this TextAnchor anchor) => new((int)anchor % 3 * 0.5f, 1 - (int)anchor / 3 * 0.5f);
}
