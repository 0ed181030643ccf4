using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Finds out how far a list must be scrolled to show something in it.</summary>
public static class ScrollRectEx
{
    public enum TargetAlignment
    {
        Start,
        Middle,
        End,
    }

    /// <summary>The scroll position, 0 to 1 along each axis, that puts the target where it is wanted in the view.</summary>
    /// <param name="scrollRect">The list.</param>
    /// <param name="childTarget">What is to be seen.</param>
    /// <param name="verticalAlignment">Where from top to bottom.</param>
    /// <param name="horizontalAlignment">Where from side to side.</param>
    /// <param name="covered">How much of the view something hides at its top.</param>
    public static Vector2 GetNormalisedPositionToTarget(
        ScrollView scrollRect, RectTransform childTarget, TargetAlignment verticalAlignment, TargetAlignment horizontalAlignment,
        float covered = 0)
    {
        var (view, content) = (scrollRect.Viewport.Rect.Size, scrollRect.Content.Rect);
        var target = Within(scrollRect.Content, childTarget);
        var across = horizontalAlignment switch
        {
            TargetAlignment.Start => target.X,
            TargetAlignment.Middle => target.Centre.X - view.X / 2,
            TargetAlignment.End => target.XMax - view.X,
            _ => 0
        };
        var up = verticalAlignment switch
        {
            TargetAlignment.Start => target.YMax - view.Y + covered,
            TargetAlignment.Middle => target.Centre.Y - (view.Y - covered) / 2,
            TargetAlignment.End => target.Y,
            _ => 0
        };
        return new Vector2(
            Share(across - content.X, content.Width - view.X), Share(up - content.Y, content.Height - view.Y));
    }

    private static float Share(float way, float scrollable) => scrollable <= 0 ? 0 : Math.Clamp(way / scrollable, 0, 1);

    private static Rect Within(Transform space, RectTransform target)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        target.GetWorldCorners(corners);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var place = space.WorldToLocal(corner);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        return Rect.FromCorners(min, max);
    }
}
