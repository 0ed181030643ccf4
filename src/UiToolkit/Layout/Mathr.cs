using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Arithmetic for rectangles stored as their left, bottom, right and top edges, and for borders in the same order: the
/// form in which shaders take them.
/// </summary>
public static class Mathr
{
    public static Vector4 ToVector(Rect rect) => new(rect.X, rect.Y, rect.XMax, rect.YMax);

    public static Vector4 Div(Vector4 rect, Vector2 size) => rect / new Vector4(size, size.X, size.Y);

    public static Vector2 Div(Vector2 point, Vector2 size) => point / size;

    public static Vector4 Mul(Vector4 rect, Vector2 size) => rect * new Vector4(size, size.X, size.Y);

    public static Vector4 Move(Vector4 rect, Vector2 way) => rect + new Vector4(way, way.X, way.Y);

    public static Vector2 Min(Vector4 rect) => new(rect.X, rect.Y);

    public static Vector2 Max(Vector4 rect) => new(rect.Z, rect.W);

    public static Vector2 Size(Vector4 rect) => Max(rect) - Min(rect);

    /// <summary>How far the inner rectangle's edges lie inside the outer one's.</summary>
    public static Vector4 BorderOf(Vector4 outer, Vector4 inner) => new(Min(inner) - Min(outer), outer.Z - inner.Z, outer.W - inner.W);

    public static Vector4 ApplyBorder(Vector4 rect, Vector4 border) => rect + border * new Vector4(1, 1, -1, -1);

    /// <summary>The place in one rectangle that a point has in another.</summary>
    public static Vector2 Remap(Vector2 point, Vector4 from, Vector4 to) => Min(to) + (point - Min(from)) / Size(from) * Size(to);

    /// <summary>Points on an edge lie inside.</summary>
    public static bool Inside(Vector2 point, Vector4 rect) =>
        point.X >= rect.X && point.Y >= rect.Y && point.X <= rect.Z && point.Y <= rect.W;
}
