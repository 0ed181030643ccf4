using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Finds what lies under a point of the screen, from the front.</summary>
internal sealed class HitTester(Display display)
{
    public SceneObject? Find(Vector2 point)
    {
        var content = display.Content;
        if (Find(content, point, null) is { } onTop)
            return onTop;
        for (var i = display.Cameras.Count - 1; i >= 0; i--)
        {
            if (Find(content, point, display.Cameras[i]) is { } behind)
                return behind;
        }
        return null;
    }

    private static SceneObject? Find(ReadOnlySpan<SortedScope.Item> content, Vector2 point, SceneCamera? camera)
    {
        if (camera is not null)
            point = camera.CanvasToWorld(point);
        for (var i = content.Length - 1; i >= 0; i--)
        {
            if (content[i].Content is not Canvas canvas || !ReferenceEquals(canvas.WorldCamera, camera))
                continue;
            var steps = canvas.Steps;
            for (var j = steps.Length - 1; j >= 0; j--)
            {
                if (steps[j] is { IsPop: false, Visual: CanvasRenderer { Graphic: { IsRaycastTarget: true } graphic } }
                    && graphic.IsActiveAndEnabled && graphic.IsHitAt(point) && IsOpen(graphic.Object, point))
                    return graphic.Object;
            }
        }
        return null;
    }

    /// <summary>Whether masks, filters and groups from the object upwards let the pointer through to it.</summary>
    private static bool IsOpen(SceneObject target, Vector2 point)
    {
        var (hearsGroups, hearsFilters) = (true, true);
        for (var node = target; node is not null; node = node.Parent)
        {
            var (endsGroups, endsFilters) = (false, false);
            foreach (var component in node.Components)
            {
                if (!component.IsActiveAndEnabled)
                    continue;
                switch (component)
                {
                    case CanvasGroup group when hearsGroups:
                        if (!group.BlocksRaycasts)
                            return false;
                        endsGroups |= group.IgnoresParentGroups;
                        break;
                    case Canvas { OverridesSorting: true }:
                        endsFilters = true;
                        break;
                    case IHitFilter filter when hearsFilters && !filter.LetsHit(point):
                        return false;
                }
            }
            hearsGroups &= !endsGroups;
            hearsFilters &= !endsFilters;
        }
        return true;
    }
}
