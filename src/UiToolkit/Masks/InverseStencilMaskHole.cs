using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Cuts the shape of the graphic on its object out of the next <see cref="InverseStencilMaskFill"/> beside it. The
/// graphic itself is drawn, too: give it a clear colour to see only what lies behind.
/// </summary>
public sealed class InverseStencilMaskHole : Mask
{
    private const int c_mostNested = 8;

    private Material? m_maskMaterial;

    public override Material ModifyMaterial(Material material)
    {
        if (!IsMasking)
            return material;
        var depth = DepthOf(Object);
        if (depth >= c_mostNested)
        {
            Log.Error(LogID.UI, "Attempting to use a stencil mask with depth > 8");
            return material;
        }

        var (outer, all) = ((1 << depth) - 1, (2 << depth) - 1);
        var mask = depth == 0
            ? InverseStencilMaskMaterial.Add(
                material, 1, StencilOperation.Replace, StencilComparison.Always, ColourWriteMask.All)
            : InverseStencilMaskMaterial.Add(
                material, all, StencilOperation.Replace, StencilComparison.Equal, ColourWriteMask.All, outer, all);
        Release();
        return m_maskMaterial = mask;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Graphic?.MarkMaterialDirty();
        Release();
    }

    protected override void OnCloned()
    {
        base.OnCloned();
        m_maskMaterial = null;
    }

    private void Release()
    {
        InverseStencilMaskMaterial.Remove(m_maskMaterial);
        m_maskMaterial = null;
    }
}
