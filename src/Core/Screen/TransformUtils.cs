using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Paths through the scene tree, and changes of whole branches.</summary>
public static class TransformUtils
{
    /// <summary>The names from the top of the tree down to the object, as in "Screen/Panel/Header".</summary>
    public static string GetFullPath(this SceneObject target) => GetFullPathToRoot(target, null);

    /// <summary>The same from below <paramref name="root"/>, which is left out.</summary>
    public static string GetFullPathToRoot(this SceneObject target, SceneObject? root)
    {
        using var scope = new SharedStringBuilderScope();
        for (var node = target; node is not null && !ReferenceEquals(node, root); node = node.Parent)
        {
            if (scope.Builder.Length > 0)
                scope.Builder.Insert(0, '/');
            scope.Builder.Insert(0, node.Name);
        }
        return scope.ToString();
    }

    /// <summary>Destroys all children, now or at the end of the frame.</summary>
    public static void DestroyChildren(this SceneObject target, bool immediate)
    {
        for (var i = target.ChildCount - 1; i >= 0; i--)
        {
            if (immediate)
                target.Children[i].DestroyNow();
            else
                target.Children[i].Destroy();
        }
    }

    /// <summary>Puts the object and all below it on a layer.</summary>
    public static void SetLayerRecusively(this SceneObject target, int layer)
    {
        target.Layer = layer;
        foreach (var child in target.Children)
            child.SetLayerRecusively(layer);
    }
}
