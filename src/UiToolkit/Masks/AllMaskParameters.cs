/*
 * Gathers the values of nested soft masks into arrays with one slot per mask and copies them to
 * materials. Fill must run first, as ApplyTo writes whatever the last Fill left behind. Slots
 * beyond the current number of masks keep old values, and the depth keyword tells the shader
 * variant how many count. Border data is neither gathered nor written while all masks are simple.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// The shader parameters of all soft masks that apply to a material, the nearest first. One shared instance is enough, as
/// its values are written to the materials right after it was filled.
/// </summary>
internal sealed class AllMaskParameters
{
    public const string ONE_MASK = "SOFTMASK_DEPTH_1";

    private const int c_variants = SlicedTiledBorders.MAX_VARIANTS;
    private const string c_simpleKeyword = "SOFTMASK_SIMPLE";

    /// <summary>
    /// The entry at index n stands for n + 1 masks. This list and the texture names need an entry
    /// for each level that SoftMask.MAX_NESTED_DEPTH allows.
    /// </summary>
    private static readonly string[] s_depthKeywords =
        [ONE_MASK, "SOFTMASK_DEPTH_2", "SOFTMASK_DEPTH_3", "SOFTMASK_DEPTH_4"];

    private static readonly string[] s_textures = ["_SoftMask0", "_SoftMask1", "_SoftMask2", "_SoftMask3"];

    /// <summary>
    /// Each thread has its own instance, made on first use in GetShared, because a field
    /// initialiser would run for one thread only.
    /// </summary>
    [ThreadStatic]
    private static AllMaskParameters? s_shared;

    private readonly List<SingleMaskParameters> m_masks = [];
    private readonly float[] m_borderModes = new float[SoftMask.MAX_NESTED_DEPTH];
    private readonly float[] m_invertOutsides = new float[SoftMask.MAX_NESTED_DEPTH];
    private readonly Matrix4x4[] m_worldToMasks = new Matrix4x4[SoftMask.MAX_NESTED_DEPTH];
    private readonly Vector4[] m_maskRects = new Vector4[SoftMask.MAX_NESTED_DEPTH];
    private readonly Vector4[] m_maskRectUvs = new Vector4[SoftMask.MAX_NESTED_DEPTH];
    private readonly Vector4[] m_maskBorders = new Vector4[SoftMask.MAX_NESTED_DEPTH];
    /// <summary>
    /// The cells of all masks lie in one flat array: those of mask i start at i * c_variants.
    /// </summary>
    private readonly Vector4[] m_cellUvs = new Vector4[SoftMask.MAX_NESTED_DEPTH * c_variants];
    private readonly Vector4[] m_cellPlaces = new Vector4[SoftMask.MAX_NESTED_DEPTH * c_variants];
    private readonly Vector4[] m_cellRepeats = new Vector4[SoftMask.MAX_NESTED_DEPTH * c_variants];
    private bool m_areAllSimple;
    private Rect m_opaqueArea;

    public static AllMaskParameters GetShared() => s_shared ??= new AllMaskParameters();

    /// <summary>Reads the parameters of a mask and of the active masks above it, up to the deepest nesting allowed.</summary>
    public void Fill(SoftMask nearest)
    {
        m_masks.Clear();
        for (var mask = nearest; mask is not null && m_masks.Count < SoftMask.MAX_NESTED_DEPTH; mask = mask.ActiveParent)
            m_masks.Add(mask.Parameters);

        // Only where every mask is opaque is the whole nest opaque, so the areas are intersected.
        // At least one mask must be in the list here.
        m_opaqueArea = m_masks[0].OpaqueArea;
        foreach (var mask in m_masks)
            m_opaqueArea = m_opaqueArea.Intersect(mask.OpaqueArea);
        // One mask with another border mode is enough to make the border arrays needed for all of
        // them.
        m_areAllSimple = m_masks.TrueForAll(static mask => mask.BorderMode == BorderMode.Simple);
        for (var i = 0; i < m_masks.Count; i++)
        {
            var mask = m_masks[i];
            m_borderModes[i] = (float)mask.BorderMode;
            m_invertOutsides[i] = mask.InvertOutsides ? 1 : 0;
            m_worldToMasks[i] = new Matrix4x4(mask.WorldToMask);
            m_maskRects[i] = mask.MaskRect;
            m_maskRectUvs[i] = mask.MaskRectUv;
            if (m_areAllSimple)
                continue;
            m_maskBorders[i] = mask.MaskBorder;
            mask.Borders.Uv.CopyTo(m_cellUvs, i * c_variants);
            mask.Borders.Places.CopyTo(m_cellPlaces, i * c_variants);
            mask.Borders.Repeats.CopyTo(m_cellRepeats, i * c_variants);
        }
    }

    /// <summary>
    /// Writes the parameters to a material that replaces <paramref name="original"/>: all of them, or only the masks' places.
    /// </summary>
    public void ApplyTo(Material material, Material original, bool isFullUpdate)
    {
        // The simpler original is offered only with an opaque area of some width, a material that
        // isn't the original itself, and a shader without place code. Otherwise null clears what
        // an earlier call set.
        var isStill = m_opaqueArea.Width > 0 && original != material && original.Shader.PlaceCode is null;
        material.Simpler = isStill ? (m_opaqueArea, original) : null;
        if (isFullUpdate)
        {
            // Turns on one depth keyword and turns off the rest, which a reused material may still
            // have: with three masks, only index 2 is on.
            for (var i = 0; i < s_depthKeywords.Length; i++)
                material.SetKeyword(s_depthKeywords[i], i == m_masks.Count - 1);
            material.SetKeyword(c_simpleKeyword, m_areAllSimple);
            for (var i = 0; i < m_masks.Count; i++)
                material.SetTexture(s_textures[i], m_masks[i].Texture ?? Texture.White);
            material.SetFloats("_SoftMask_BorderMode", m_borderModes);
            material.SetFloats("_SoftMask_InvertOutsides", m_invertOutsides);
            material.SetVectors("_SoftMask_UVRect", m_maskRectUvs);
        }

        // Places are written on partial updates too, so a moved mask needs no new keywords or
        // textures.
        material.SetVectors("_SoftMask_Rect", m_maskRects);
        material.SetMatrices("_SoftMask_WorldToMask", m_worldToMasks);
        if (m_areAllSimple)
            return;
        material.SetVectors("_SoftMask_BorderRect", m_maskBorders);
        material.SetVectors("_SoftMask_uu1_uu2", m_cellUvs);
        material.SetVectors("_SoftMask_aa1_w", m_cellPlaces);
        material.SetVectors("_SoftMask_repeat", m_cellRepeats);
    }
}
