using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// An image that leaves out every <see cref="InverseStencilMaskHole"/> drawn before it on the same parent. After it and
/// its children, the holes are cleared from the stencil buffer.
/// </summary>
public sealed class InverseStencilMaskFill : Image
{
    private const ColourWriteMask ColourWriteMaskRGB = ColourWriteMask.Red | ColourWriteMask.Green | ColourWriteMask.Blue;

    private Material? m_unmaskMaterial;

    public override Material ModifyMaterial(Material material)
    {
        if (HasStaleStencil)
        {
            StencilValue = IsMaskable ? Mask.DepthOf(Object) + 1 : 0;
            HasStaleStencil = false;
        }

        // The stencil bits in use: one for each mask around the fill, and one for the holes beside it.
        var marks = (1 << StencilValue) - 1;
        var unmask = StencilValue == 1
            ? Unmask(material, 1, StencilOperation.Zero, StencilComparison.Always, 255, 255)
            : Unmask(material, marks >> 1, StencilOperation.Replace, StencilComparison.Equal, marks >> 1, marks | 1);
        StencilMaterials.Remove(m_unmaskMaterial);
        m_unmaskMaterial = unmask;
        Renderer.SetPopMaterials(unmask);

        MaskMaterial = StencilValue == 0 || Get<Mask>() is { IsMasking: true }
            ? null
            : StencilMaterials.Add(
                material, marks >> 1, StencilOperation.Keep, StencilComparison.Equal, ColourWriteMaskRGB, marks, 0);
        return MaskMaterial ?? material;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Renderer.SetPopMaterials();
        StencilMaterials.Remove(m_unmaskMaterial);
        m_unmaskMaterial = null;
    }

    protected override void OnCloned()
    {
        base.OnCloned();
        m_unmaskMaterial = null;
    }

    // Clears the holes' stencil bits under the whole mesh, also where it is transparent.
    private static Material Unmask(
        Material material, int reference, StencilOperation operation, StencilComparison comparison, int readMask, int writeMask) =>
        StencilMaterials.Add(
            material, reference, operation, comparison, ColourWriteMask.None, readMask, writeMask, marksClearPixels: true);
}
