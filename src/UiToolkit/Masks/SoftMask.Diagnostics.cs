using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public sealed partial class SoftMask
{
    /// <summary>How many masks lie inside each other here, this one included.</summary>
    public int GetMaskDepth()
    {
        var depth = 1;
        for (var node = Object.Parent; node is not null; node = node.Parent)
        {
            if (node.ActiveInHierarchy && node.Get<SoftMask>() is not null)
                depth++;
        }
        return depth;
    }

    /// <summary>Counts the masks below an object that are the fifth or deeper inside each other.</summary>
    public static int FindNestedMasksTooDeep(SceneObject parent, int depth = 0)
    {
        var count = 0;
        foreach (var child in parent.Children)
        {
            var isMask = child.Get<SoftMask>() is not null;
            count += isMask && depth >= MAX_NESTED_DEPTH ? 1 : 0;
            count += FindNestedMasksTooDeep(child, isMask ? depth + 1 : depth);
        }
        return count;
    }

    /// <summary>Adds what is drawn below an object and would ignore a mask there.</summary>
    public static void FindChildrenWithoutMaskables(SceneObject parent, List<SceneObject> found)
    {
        foreach (var child in parent.Children)
        {
            if (child.Get<Graphic>() is not null && child.Get<SoftMaskable>() is null && child.Get<SoftMask>() is null)
                found.Add(child);
            FindChildrenWithoutMaskables(child, found);
        }
    }

    /// <summary>Those below the mask whose shaders it can't work with.</summary>
    public List<SoftMaskable> FindUnsupportedSoftmaskables()
    {
        var found = new List<SoftMaskable>();
        Object.GetAllInChildren(found, includeInactive: true);
        found.RemoveAll(static maskable =>
            maskable.Get<Graphic>() is { } graphic ? IsValidShader(graphic.BaseMaterial) : maskable.Get<WorldVisual>() is not null);
        return found;
    }
}
