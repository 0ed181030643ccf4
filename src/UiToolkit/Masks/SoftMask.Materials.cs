using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

public sealed partial class SoftMask
{
    /// <summary>Shaders tell under this name whether they understand soft masks.</summary>
    public const string ShaderTag = "SoftMaskMaterial";

    /// <summary>The masked replacement of each original material; null if the original can't be masked.</summary>
    private Dictionary<Material, Material?> m_replacements = [];

    public static ShaderType GetShaderType(Material material) => material.Tag(ShaderTag) switch
    {
        "" => ShaderType.Unsupported,
        "Auto" => ShaderType.SupportedAuto,
        "Manual" => ShaderType.SupportedManual,
        var other => throw new InvalidOperationException($"Unknown value for shader tag {ShaderTag}: {other}")
    };

    /// <summary>Whether graphics with that material can be masked.</summary>
    public static bool IsValidShader(Material material) =>
        GetShaderType(material) != ShaderType.Unsupported || SoftMaskConfig.Instance.FindReplacementShader(material) is not null;

    /// <summary>What to draw with instead of a material to be cut by this mask and those above; null where that can't be.</summary>
    public Material? GetMaterialReplacement(Material original)
    {
        if (m_replacements.TryGetValue(original, out var replacement))
            return replacement;
        ForgetDestroyed();
        replacement = Replace(original);
        m_replacements.Add(original, replacement);
        // A dirty mask writes to all its materials later in the frame, before they are drawn.
        if (replacement is not null && !m_isDirty)
            Write(replacement, original);
        return replacement;
    }

    private static Material? Replace(Material original)
    {
        switch (GetShaderType(original))
        {
            case ShaderType.SupportedManual:
                return original;
            case ShaderType.SupportedAuto:
                return new Material(original);
            default:
                if (SoftMaskConfig.Instance.FindReplacementShader(original) is not { } shader)
                    return null;
                var replacement = new Material(shader) { Name = original.Name };
                replacement.CopyPropertiesFrom(original);
                return replacement;
        }
    }

    private void Write(Material material, Material original)
    {
        var all = AllMaskParameters.GetShared();
        all.Fill(this);
        all.ApplyTo(material, original, isFullUpdate: true);
    }

    private void WriteMaterials(bool isFullUpdate)
    {
        if (m_isDirty || m_replacements.Count == 0)
            return;
        var all = AllMaskParameters.GetShared();
        all.Fill(this);
        foreach (var (original, material) in m_replacements)
        {
            if (material is not null)
                all.ApplyTo(material, original, isFullUpdate);
        }
    }

    /// <summary>Drops replacements of destroyed materials: scrolling a list creates and destroys stencil materials.</summary>
    private void ForgetDestroyed()
    {
        foreach (var (original, replacement) in m_replacements)
        {
            if (!original.IsDestroyed)
                continue;
            m_replacements.Remove(original);
            replacement?.Destroy();
        }
    }

    private void DestroyMaterials()
    {
        foreach (var (original, replacement) in m_replacements)
        {
            if (!ReferenceEquals(original, replacement))
                replacement?.Destroy();
        }
        m_replacements.Clear();
    }
}
