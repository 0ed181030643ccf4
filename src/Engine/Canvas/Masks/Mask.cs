using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Cuts everything below its object to the shape of the graphic on it, and keeps the pointer out elsewhere.</summary>
public class Mask : Component, IMaterialModifier, IHitFilter
{
    private const int c_mostNested = 8;

    private Material? m_maskMaterial;
    private Material? m_popMaterial;
    private bool m_showsGraphic = true;

    /// <summary>Whether the shape itself can be seen.</summary>
    public bool ShowsGraphic
    {
        get => m_showsGraphic;
        set
        {
            m_showsGraphic = value;
            Graphic?.MarkMaterialDirty();
        }
    }

    public Graphic? Graphic => Get<Graphic>();

    /// <summary>Whether it cuts anything: it is live and has a shape.</summary>
    public bool IsMasking => IsActiveAndEnabled && Graphic is { IsActiveAndEnabled: true };

    /// <summary>How many masks enclose an object, up to the nearest canvas that is sorted on its own.</summary>
    public static int DepthOf(SceneObject sceneObject)
    {
        var depth = 0;
        var node = sceneObject;
        while (node.Parent is { } parent && node.Get<Canvas>() is not { IsActiveAndEnabled: true, SortsItself: true })
        {
            node = parent;
            if (node.Get<Mask>() is { IsMasking: true })
                depth++;
        }
        return depth;
    }

    /// <summary>Has everything below an object look for its masks again.</summary>
    public static void TellStencilChanged(SceneObject sceneObject)
    {
        var graphics = new List<Graphic>();
        sceneObject.GetAllInChildren(graphics, includeInactive: true);
        foreach (var graphic in graphics)
            graphic.MarkStencilDirty();
    }

    public virtual bool LetsHit(Vector2 point) => !IsMasking || Rect.Covers(point);

    /// <summary>One more bit in the stencil where the shape lies inside the masks above; taken back after the children.</summary>
    public virtual Material ModifyMaterial(Material material)
    {
        if (!IsMasking)
            return material;
        var depth = DepthOf(Object);
        if (depth >= c_mostNested)
            throw new InvalidOperationException($"\"{Object.Name}\" lies in too many masks.");

        var outer = (1 << depth) - 1;
        var all = outer | 1 << depth;
        var comparison = depth == 0 ? StencilComparison.Always : StencilComparison.Equal;
        var colours = m_showsGraphic ? ColourWriteMask.All : ColourWriteMask.None;
        var mask = StencilMaterials.Add(material, all, StencilOperation.Replace, comparison, colours, outer, all);
        // Clears only this mask's own bit, and only where all bits are set.
        var pop = StencilMaterials.Add(
            material, all, StencilOperation.Zero, StencilComparison.Equal, ColourWriteMask.None, all, 1 << depth);
        Release();
        (m_maskMaterial, m_popMaterial) = (mask, pop);
        Graphic!.Renderer.SetPopMaterials(pop);
        return mask;
    }

    protected override void OnEnable() => TellStencilChanged(Object);

    protected override void OnDisable()
    {
        Graphic?.Renderer.SetPopMaterials();
        Release();
        TellStencilChanged(Object);
    }

    protected internal override void OnCloned() => m_maskMaterial = m_popMaterial = null;

    private void Release()
    {
        StencilMaterials.Remove(m_maskMaterial);
        StencilMaterials.Remove(m_popMaterial);
        m_maskMaterial = m_popMaterial = null;
    }
}
