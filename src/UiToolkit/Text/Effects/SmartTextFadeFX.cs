using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Fades the characters of the text on its object in, and out again, one after another. <see cref="FadeOffset"/> is the
/// progress, which a <see cref="SmartTextFadeController"/> animates.
/// </summary>
public class SmartTextFadeFX : Component, IMeshModifier, IMaterialModifier
{
    private const float c_shortestLength = 0.01f;

    private const string c_edges =
        """
        uniform vec4 _fadeRange;
        float isIn(float letter) { return clamp((_fadeRange.z - letter) * _fadeRange.w + 1.0, 0.0, 1.0); }
        float isOut(float letter) { return clamp((_fadeRange.x - letter) * _fadeRange.y + 1.0, 0.0, 1.0); }
        """;

    private static readonly Shader s_shader = MakeShader("Fade", "");

    private Material? m_material;
    private float m_fadeInLength = 4;
    private float m_fadeOutLength = 4;
    private float m_fadeOffset;

    /// <summary>Draws the effect; without one the text stays as it is.</summary>
    public Shader? ShaderFX { get; set; } = s_shader;

    /// <summary>How many characters fade in at the same time.</summary>
    public float FadeInLength
    {
        get => m_fadeInLength;
        set => Set(ref m_fadeInLength, value);
    }

    public float FadeOutLength
    {
        get => m_fadeOutLength;
        set => Set(ref m_fadeOutLength, value);
    }

    /// <summary>Nothing is to be seen at 0, everything at <see cref="FullyVisibleOffset"/>, nothing again at 1.</summary>
    public float FadeOffset
    {
        get => m_fadeOffset;
        set => Set(ref m_fadeOffset, Math.Clamp(value, 0, 1));
    }

    public float FullyVisibleOffset
    {
        get
        {
            var (fadeIn, fadeOut, count) = Lengths;
            return (fadeIn + count) / (fadeIn + fadeOut + 2 * count);
        }
    }

    /// <summary>Letters and images as they were last laid out.</summary>
    public int CharacterCount => Text?.Generator.CharacterCount ?? 0;

    /// <summary>
    /// The edges at which characters fade out and in: for each, its position as a share of the text, and its steepness.
    /// </summary>
    internal Vector4 FadeRange
    {
        get
        {
            var (fadeIn, fadeOut, count) = Lengths;
            var end = (fadeIn + fadeOut) / count + 1;
            var progress = (end + 1) * m_fadeOffset;
            return new Vector4(progress - end, count / fadeOut, progress - fadeIn / count, count / fadeIn);
        }
    }

    private SmartText? Text => Get<SmartText>();

    private (float In, float Out, float Count) Lengths => (
        Math.Max(m_fadeInLength, c_shortestLength), Math.Max(m_fadeOutLength, c_shortestLength), Math.Max(CharacterCount, 1));

    public virtual void ModifyMesh(Mesh mesh)
    {
        var share = 1f / Math.Max(CharacterCount, 1);
        foreach (ref var vertex in mesh.Vertices)
            vertex.Uv1.X *= share;
        UpdateMaterial();
    }

    public Material ModifyMaterial(Material material)
    {
        if (ShaderFX is null)
            return material;
        if (m_material?.Shader != ShaderFX)
        {
            Release();
            m_material = MaterialPool.Get(ShaderFX);
        }
        m_material!.CopyPropertiesFrom(material);
        Describe(m_material);
        return m_material;
    }

    /// <summary>
    /// A fade shader that may also move the corners of characters. <paramref name="movement"/> is GLSL code, in which
    /// isIn and isOut tell how far a character has faded in and out, from 0 to 1.
    /// </summary>
    protected static Shader MakeShader(string name, string movement) => Shader.Register(new Shader($"UI/Text {name}")
    {
        // Without code that moves vertices, only the text's own area is redrawn, not the whole window.
        PlaceCode = movement.Length == 0 ? null : $$"""
            {{c_edges}}
            uniform float _fadeInScale;
            uniform float _fadeOutScale;
            uniform float _slideGap;
            void place(inout vec2 position, inout vec4 colour) { {{movement}} }
            """,
        ShadeCode = $$"""
            {{c_edges}}
            vec4 shade(vec4 colour)
            {
                return texture(mainTexture, v_uv0) * colour * isIn(v_uv1.x) * (1.0 - isOut(v_uv1.x));
            }
            """
    });

    /// <summary>Sets the shader's parameters on the material.</summary>
    protected virtual void Describe(Material material) => material.SetVector("_fadeRange", FadeRange);

    protected void UpdateMaterial()
    {
        if (m_material is null)
            return;
        Describe(m_material);
        Stage.MarkPictureChanged();
    }

    protected void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        UpdateMaterial();
    }

    protected override void OnEnable() => Text?.MarkAllDirty();

    protected override void OnDisable()
    {
        Release();
        Text?.MarkAllDirty();
    }

    protected override void OnCloned() => m_material = null;

    private void Release()
    {
        if (m_material is not null)
            MaterialPool.Release(m_material);
        m_material = null;
    }
}
