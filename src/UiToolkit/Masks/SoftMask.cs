using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Fades everything below its object by the opacity of a picture laid over it, so that edges can be soft. It works on
/// graphics with a <see cref="SoftMaskable"/>; masks inside each other work together, four at most.
/// </summary>
public sealed partial class SoftMask : Component
{
    public const int MAX_NESTED_DEPTH = 4;

    private static readonly Rect s_defaultUvRect = new(0, 0, 1, 1);

    private MaskSource m_source;
    private RectTransform? m_separateMask;
    private Sprite? m_sprite;
    private BorderMode m_spriteBorderMode;
    private Texture? m_texture;
    private Rect m_textureUvRect = s_defaultUvRect;
    private bool m_invertOutsides;
    private bool m_hasOpaqueCentre;
    private bool m_isDirty = true;
    private (int Version, Rect Area) m_place;

    public MaskSource Source
    {
        get => m_source;
        set => Set(ref m_source, value);
    }

    /// <summary>Lays the picture over this rectangle instead of the object's own.</summary>
    public RectTransform? SeparateMask
    {
        get => m_separateMask;
        set => Set(ref m_separateMask, value);
    }

    /// <summary>Without one, the mask is a plain rectangle.</summary>
    public Sprite? Sprite
    {
        get => m_sprite;
        set => Set(ref m_sprite, value);
    }

    public BorderMode SpriteBorderMode
    {
        get => m_spriteBorderMode;
        set => Set(ref m_spriteBorderMode, value);
    }

    public Texture? Texture
    {
        get => m_texture;
        set => Set(ref m_texture, value);
    }

    /// <summary>The part of the texture that covers the mask.</summary>
    public Rect TextureUvRect
    {
        get => m_textureUvRect;
        set => Set(ref m_textureUvRect, value);
    }

    /// <summary>Shows what lies outside the rectangle instead of hiding it.</summary>
    public bool InvertOutsides
    {
        get => m_invertOutsides;
        set => Set(ref m_invertOutsides, value);
    }

    /// <summary>
    /// Says that a sliced sprite hides nothing between its borders. What lies there is then drawn as fast as without a mask.
    /// </summary>
    public bool HasOpaqueCentre
    {
        get => m_hasOpaqueCentre;
        set => Set(ref m_hasOpaqueCentre, value);
    }

    /// <summary>The nearest active mask above this one.</summary>
    internal SoftMask? ActiveParent => FindActive(Object.Parent);

    private RectTransform MaskTransform => m_separateMask ?? Rect;

    /// <summary>The nearest mask at work on an object or above it.</summary>
    internal static SoftMask? FindActive(SceneObject? from)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            if (node.Get<SoftMask>() is { IsActiveAndEnabled: true } mask)
                return mask;
            // Masks above a canvas with a sorting order of its own don't apply to it.
            if (node.Get<Canvas>() is { IsActiveAndEnabled: true, SortsItself: true })
                return null;
        }
        return null;
    }

    protected override void OnEnable()
    {
        Stage.AddSystem(FramePhase.Masks, Refresh);
        TellBelow();
        SwitchRectMask(isOn: true);
    }

    protected override void OnDisable()
    {
        Stage.RemoveSystem(FramePhase.Masks, Refresh);
        DestroyMaterials();
        TellBelow();
        SwitchRectMask(isOn: false);
    }

    protected override void OnParentChanged() => m_isDirty = true;

    protected override void OnCloned()
    {
        m_parameters = new SingleMaskParameters();
        m_replacements = [];
        m_isDirty = true;
    }

    /// <summary>Once a frame: sees whether the mask, or what it shows, has changed.</summary>
    private void Refresh()
    {
        var isFullUpdate = m_isDirty || m_calculatedFor != SourcePlace;
        var place = (MaskTransform.Version, MaskTransform.Rect);
        if (!isFullUpdate && m_place == place)
            return;
        m_place = place;
        m_isDirty = false;
        CalculateMaskParameters(isFullUpdate);
        Stage.MarkPictureChanged();

        // The materials of masks below contain this mask's parameters, too.
        using var masks = new ListPoolScope<SoftMask>();
        Object.GetAllInChildren(masks.List);
        foreach (var mask in masks.List)
            mask.WriteMaterials(isFullUpdate);
    }

    /// <summary>Makes everything maskable below ask for its material again, and the masks there do a full update.</summary>
    private void TellBelow()
    {
        m_isDirty = true;
        using var masks = new ListPoolScope<SoftMask>();
        Object.GetAllInChildren(masks.List, includeInactive: true);
        foreach (var mask in masks.List)
            mask.m_isDirty = true;
        using var masked = new ListPoolScope<SoftMaskable>();
        Object.GetAllInChildren(masked.List, includeInactive: true);
        foreach (var maskable in masked.List)
            maskable.Invalidate();
    }

    /// <summary>
    /// Unless the mask shows what lies outside it, the RectMask on its object is switched with it, to save drawing hidden parts.
    /// </summary>
    private void SwitchRectMask(bool isOn)
    {
        if (!m_invertOutsides && Get<RectMask>() is { } rectMask)
            rectMask.Enabled = isOn;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        m_isDirty = true;
    }
}
