using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>
/// Something drawn on a canvas. It is rebuilt once a frame at most, and only what was marked: its vertices,
/// its material or its layout.
/// </summary>
public abstract class Graphic : Component, IMaterialModifier
{
    private Colour m_colour = Colour.White;
    private Material? m_material;
    private Material? m_maskMaterial;
    private CanvasRenderer? m_renderer;
    private bool m_hasStaleVertices = true;
    private bool m_hasStaleMaterial = true;
    private bool m_isMaskable = true;
    private int m_remakeCount;

    /// <summary>Raised whenever the vertices are marked for a rebuild; the others likewise.</summary>
    public event Action? VerticesMarked;

    public event Action? MaterialMarked;

    public event Action? LayoutMarked;

    public virtual Colour Colour
    {
        get => m_colour;
        set
        {
            if (m_colour == value)
                return;
            m_colour = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>The own material; null stands for the default one.</summary>
    public Material? Material
    {
        get => m_material;
        set
        {
            if (ReferenceEquals(m_material, value))
                return;
            m_material = value;
            MarkMaterialDirty();
        }
    }

    /// <summary>What modifiers start from.</summary>
    public Material BaseMaterial => m_material != null ? m_material : Material.Default;

    /// <summary>The base material after all modifiers on this object.</summary>
    public Material MaterialForRendering
    {
        get
        {
            var material = BaseMaterial;
            foreach (var component in Object.Components)
            {
                if (component is IMaterialModifier modifier && component.IsActiveAndEnabled)
                    material = modifier.ModifyMaterial(material);
            }
            return material;
        }
    }

    /// <summary>The texture of the mesh; null draws plain colour.</summary>
    public virtual Texture? MainTexture => null;

    /// <summary>Whether masks above cut it.</summary>
    public bool IsMaskable
    {
        get => m_isMaskable;
        set
        {
            if (m_isMaskable == value)
                return;
            m_isMaskable = value;
            Stage.MarkTreeChanged();
            MarkStencilDirty();
        }
    }

    /// <summary>Whether the pointer can hit it.</summary>
    public bool IsRaycastTarget { get; set; } = true;

    public CanvasRenderer Renderer
    {
        get
        {
            if (m_renderer is null)
            {
                m_renderer = Get<CanvasRenderer>() ?? Object.Add<CanvasRenderer>();
                m_renderer.Graphic = this;
            }
            return m_renderer;
        }
    }

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => Object.GetInParents<Canvas>();

    /// <summary>The own area, on whole screen pixels if the canvas wants that.</summary>
    public Rect PixelAdjustedRect => Canvas is { SnapsToPixels: true } canvas ? canvas.Snap(Rect) : Rect.Rect;

    public void MarkAllDirty()
    {
        MarkLayoutDirty();
        MarkVerticesDirty();
        MarkMaterialDirty();
    }

    public virtual void MarkVerticesDirty()
    {
        m_hasStaleVertices = true;
        Enqueue();
        VerticesMarked?.Invoke();
    }

    public virtual void MarkMaterialDirty()
    {
        m_hasStaleMaterial = true;
        Enqueue();
        MaterialMarked?.Invoke();
    }

    public virtual void MarkLayoutDirty()
    {
        if (IsActiveAndEnabled)
            Stage.CanvasUpdates.MarkLayout(Object);
        LayoutMarked?.Invoke();
    }

    /// <summary>Whether the pointer hits it at a point of the world.</summary>
    public virtual bool IsHitAt(Vector2 point) => Rect.Covers(point);

    /// <summary>Has the masks above counted again.</summary>
    public void MarkStencilDirty()
    {
        HasStaleStencil = true;
        MarkMaterialDirty();
    }

    /// <summary>The graphic is a material modifier itself: it adds the stencil test that limits it to the masks above.</summary>
    public virtual Material ModifyMaterial(Material material)
    {
        if (HasStaleStencil)
        {
            StencilValue = m_isMaskable ? Mask.DepthOf(Object) : 0;
            HasStaleStencil = false;
        }
        // The graphic of a mask gets its material from the mask.
        var marks = (1 << StencilValue) - 1;
        MaskMaterial = marks == 0 || Get<Mask>() is { IsMasking: true }
            ? null
            : StencilMaterials.Add(
                material, marks, StencilOperation.Keep, StencilComparison.Equal, ColourWriteMask.All, marks, 0);
        return MaskMaterial ?? material;
    }

    /// <summary>Whether the masks above must be counted before the next material.</summary>
    protected bool HasStaleStencil { get; set; } = true;

    /// <summary>How many masks cut the graphic.</summary>
    protected int StencilValue { get; set; }

    /// <summary>The shared stencil material in use. Setting it gives the last one back.</summary>
    protected Material? MaskMaterial
    {
        get => m_maskMaterial;
        set
        {
            StencilMaterials.Remove(m_maskMaterial);
            m_maskMaterial = value;
        }
    }

    internal void Rebuild()
    {
        if (!IsActiveAndEnabled)
            return;
        if (!IsAtHand)
        {
            // The old mesh stays visible until the sprites are ready, unless its textures have been replaced.
            if (m_remakeCount != Stage.Display.RemakeCount)
            {
                Renderer.Mesh.Clear();
                Renderer.MarkChanged();
            }
            Stage.CanvasUpdates.Await(this);
            return;
        }
        // Marks are taken back first: a graphic that fails waits for its next change instead of failing every frame.
        var (vertices, material) = (m_hasStaleVertices, m_hasStaleMaterial);
        m_hasStaleVertices = m_hasStaleMaterial = false;
        if (vertices)
        {
            m_remakeCount = Stage.Display.RemakeCount;
            UpdateGeometry();
        }
        if (material)
            UpdateMaterial();
    }

    /// <summary>Whether its sprites are ready. Until then the rebuild is postponed.</summary>
    private protected virtual bool IsAtHand => true;

    /// <summary>Draws the graphic into an empty mesh, in the object's own space.</summary>
    protected virtual void FillMesh(Mesh mesh)
    {
        mesh.AddQuad(PixelAdjustedRect, new Rect(0, 0, 1, 1), Colour);
    }

    protected virtual void UpdateGeometry()
    {
        var mesh = Renderer.Mesh;
        mesh.Clear();
        var area = Rect.Size;
        if (area.X >= 0 && area.Y >= 0)
            FillMesh(mesh);
        foreach (var component in Object.Components)
        {
            if (component is IMeshModifier modifier && component.IsActiveAndEnabled)
                modifier.ModifyMesh(mesh);
        }
        Renderer.MarkChanged();
    }

    protected virtual void UpdateMaterial()
    {
        Renderer.SetMaterialCount(1);
        Renderer.SetMaterial(MaterialForRendering, MainTexture);
    }

    protected override void OnWake() => _ = Renderer;

    protected override void OnEnable()
    {
        Renderer.Enabled = true;
        // While it was inactive, its sprites may have moved to other textures.
        if (m_remakeCount != Stage.Display.RemakeCount)
            m_hasStaleVertices = m_hasStaleMaterial = true;
        if (m_hasStaleVertices || m_hasStaleMaterial)
            Enqueue();
        MarkLayoutDirty();
        TellMasked();
    }

    protected override void OnDisable()
    {
        // When the whole object is deactivated, the renderer is disabled with it.
        if (Object.ActiveInHierarchy)
        {
            Renderer.Enabled = false;
            TellMasked();
        }
        Stage.CanvasUpdates.MarkLayout(Object);
        MaskMaterial = null;
        m_hasStaleMaterial = true;
    }

    protected override void OnAreaChanged()
    {
        MarkVerticesDirty();
        if (!Stage.CanvasUpdates.IsRebuildingLayout)
            MarkLayoutDirty();
    }

    protected override void OnParentChanged()
    {
        HasStaleStencil = true;
        MarkAllDirty();
    }

    protected internal override void OnCloned()
    {
        m_maskMaterial = null;
        m_hasStaleVertices = m_hasStaleMaterial = HasStaleStencil = true;
    }

    /// <summary>A mask without its shape cuts nothing, so the graphics below it must count their masks again.</summary>
    private void TellMasked()
    {
        if (Get<Mask>() is not null)
            Mask.TellStencilChanged(Object);
    }

    private void Enqueue()
    {
        if (IsActiveAndEnabled)
            Stage.CanvasUpdates.Enqueue(this);
    }
}
