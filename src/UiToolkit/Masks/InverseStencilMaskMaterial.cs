using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shared materials that mark the stencil under a whole mesh, also where its picture is clear.</summary>
public static class InverseStencilMaskMaterial
{
    private static readonly string[] s_properties =
        ["_Stencil", "_StencilOp", "_StencilComp", "_StencilReadMask", "_StencilWriteMask", "_ColorMask"];

    /// <summary>The copies in use, each listed once for every user.</summary>
    private static readonly List<Material> s_uses = [];

    /// <summary>
    /// The copy with these settings; give it back with <see cref="Remove"/>. A material without stencil properties is returned as it is.
    /// </summary>
    public static Material Add(
        Material material,
        int reference,
        StencilOperation operation,
        StencilComparison comparison,
        ColourWriteMask colours,
        int readMask = 255,
        int writeMask = 255)
    {
        foreach (var property in s_properties)
        {
            if (material.HasProperty(property))
                continue;
            Log.Warning(LogID.UI, "Material {0} doesn't have {1} property", material.Name, property);
            return material;
        }

        var copy = StencilMaterials.Add(
            material, reference, operation, comparison, colours, readMask, writeMask, marksClearPixels: true);
        if (copy != material)
        {
            lock (s_uses)
                s_uses.Add(copy);
        }

        return copy;
    }

    /// <summary>Ends one use; the last one destroys the copy. Other materials are left alone.</summary>
    public static void Remove(Material? copy)
    {
        if (copy is null)
            return;
        lock (s_uses)
        {
            if (s_uses.Remove(copy))
                StencilMaterials.Remove(copy);
        }
    }

    /// <summary>Destroys every copy, whoever uses it.</summary>
    public static void ClearAll()
    {
        lock (s_uses)
        {
            s_uses.ForEach(StencilMaterials.Remove);
            s_uses.Clear();
        }
    }
}
