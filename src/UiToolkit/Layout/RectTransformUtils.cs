using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Measures areas across canvases and cameras, and sets single edges.</summary>
public static class RectTransformUtils
{
    private static readonly Vector2 s_screen = new(Canvas.Width, Canvas.Height);

    /// <summary>An area as a part of the screen, which reaches from 0 to 1.</summary>
    public static Rect GetViewportRect(RectTransform transform, Canvas canvas)
    {
        var (low, high) = (Place(transform.Rect.Min), Place(transform.Rect.Max));
        // On a mirrored canvas the left corner is seen at the right.
        return Rect.FromCorners(Vector2.Min(low, high), Vector2.Max(low, high));

        Vector2 Place(Vector2 corner) =>
            canvas.WorldToScreen(transform.LocalToWorld(corner)) / s_screen + new Vector2(0.5f);
    }

    /// <summary>An area in units of another one that fills the screen, counted from its lower left corner.</summary>
    public static Rect GetCanvasSpaceRect(RectTransform transform, Canvas? canvas, RectTransform? scaling = null)
    {
        if (canvas == null)
        {
            Log.Error(LogID.UI, "Tutorial Target {0} is not a child of a canvas!", transform.Object.GetFullPath());
            return default;
        }
        var part = GetViewportRect(transform, canvas);
        var size = (scaling ?? canvas.Rect).Size;
        return new Rect(part.Min * size, part.Size * size);
    }

    /// <summary>The position in the destination's world that appears at the same point of the screen as the source.</summary>
    public static Vector2 ConvertToUIPosition(Transform source, Transform destination) =>
        ConvertToUIPosition(source.Position, CameraOf(source), CameraOf(destination));

    /// <summary>The same for a point of the source's world. Without a camera, a world is the screen itself.</summary>
    public static Vector2 ConvertToUIPosition(Vector2 position, SceneCamera? sourceCamera, SceneCamera? destinationCamera)
    {
        var onScreen = sourceCamera == null ? position : sourceCamera.WorldToCanvas(position);
        return destinationCamera == null ? onScreen : destinationCamera.CanvasToWorld(onScreen);
    }

    public static void SetLeft(this RectTransform transform, float left) =>
        transform.OffsetMin = transform.OffsetMin with { X = left };

    public static void SetRight(this RectTransform transform, float right) =>
        transform.OffsetMax = transform.OffsetMax with { X = -right };

    public static void SetTop(this RectTransform transform, float top) =>
        transform.OffsetMax = transform.OffsetMax with { Y = -top };

    public static void SetBottom(this RectTransform transform, float bottom) =>
        transform.OffsetMin = transform.OffsetMin with { Y = bottom };

    /// <summary>
    /// Animates the upper edge's offset from its anchor to a value, whose sign isn't reversed as in <see cref="SetTop"/>.
    /// </summary>
    public static Motion DoTop(
        this RectTransform target, float endValue, float duration, bool snapping = false, Func<float, float>? ease = null)
    {
        var start = target.OffsetMax.Y;
        return Stage.Current.Motions.Play(target.Object, duration, share =>
            target.OffsetMax = target.OffsetMax with { Y = Between(start, endValue, share, snapping) }, ease);
    }

    /// <summary>Animates the lower edge's offset from its anchor to a value.</summary>
    public static Motion DoBottom(
        this RectTransform target, float endValue, float duration, bool snapping = false, Func<float, float>? ease = null)
    {
        var start = target.OffsetMin.Y;
        return Stage.Current.Motions.Play(target.Object, duration, share =>
            target.OffsetMin = target.OffsetMin with { Y = Between(start, endValue, share, snapping) }, ease);
    }

    private static float Between(float start, float end, float share, bool snapping)
    {
        var value = start + (end - start) * share;
        return snapping ? MathF.Round(value) : value;
    }

    private static SceneCamera? CameraOf(Transform transform) =>
        transform.Object.GetInParents<Canvas>()?.WorldCamera;
}
