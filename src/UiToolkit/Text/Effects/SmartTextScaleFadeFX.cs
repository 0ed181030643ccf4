using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Characters also grow or shrink about their middles as they come and go.</summary>
public sealed class SmartTextScaleFadeFX : SmartTextFadeFX
{
    private static readonly Shader s_shader =
        MakeShader("Scale Fade", "position += normal * ((1.0 - isIn(uv1.x)) * _fadeInScale + isOut(uv1.x) * _fadeOutScale);");

    private float m_fadeInScale;
    private float m_fadeOutScale = 2;

    public SmartTextScaleFadeFX() => ShaderFX = s_shader;

    /// <summary>The size that a character comes from.</summary>
    public float FadeInScale
    {
        get => m_fadeInScale;
        set => Set(ref m_fadeInScale, value);
    }

    /// <summary>The size that it goes to.</summary>
    public float FadeOutScale
    {
        get => m_fadeOutScale;
        set => Set(ref m_fadeOutScale, value);
    }

    public override void ModifyMesh(Mesh mesh)
    {
        var vertices = mesh.Vertices;
        for (var i = 0; i + 3 < vertices.Length; i += 4)
        {
            var corners = vertices.Slice(i, 4);
            var middle = Vector2.Zero;
            foreach (ref readonly var corner in corners)
                middle += corner.Position / 4;
            foreach (ref var corner in corners)
                corner.Normal = corner.Position - middle;
        }
        base.ModifyMesh(mesh);
    }

    protected override void Describe(Material material)
    {
        base.Describe(material);
        material.SetFloat("_fadeInScale", m_fadeInScale - 1);
        material.SetFloat("_fadeOutScale", m_fadeOutScale - 1);
    }
}
