using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Characters also slide up into place as they fade in, and further up as they fade out.</summary>
public sealed class SmartTextSlideFadeFX : SmartTextFadeFX
{
    private static readonly Shader s_shader = MakeShader("Slide Fade", "position.y += (isIn(uv1.x) - 1.0 + isOut(uv1.x)) * _slideGap;");

    private float m_slideGap = 20;

    public SmartTextSlideFadeFX() => ShaderFX = s_shader;

    public float SlideGap
    {
        get => m_slideGap;
        set => Set(ref m_slideGap, value);
    }

    protected override void Describe(Material material)
    {
        base.Describe(material);
        material.SetFloat("_slideGap", m_slideGap);
    }
}
