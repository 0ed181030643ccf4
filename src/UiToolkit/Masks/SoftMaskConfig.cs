using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Maps shaders to those that replace them below soft masks.</summary>
public sealed class SoftMaskConfig
{
    public const string ASSET_NAME = "SoftMaskConfig";

    private static readonly Lazy<SoftMaskConfig> s_instance = new(Load);

    private readonly List<ShaderReplacement> m_shaderReplacements = [];
    private volatile Dictionary<Shader, Shader> m_shaderReplacementsDict = [];

    /// <summary>The shipped configuration, or one that knows the toolkit's own shaders.</summary>
    public static SoftMaskConfig Instance => s_instance.Value;

    public Shader? FindReplacementShader(Material material) => m_shaderReplacementsDict.GetValueOrDefault(material.Shader);

    public void SetDefaultShaders() => Support(Shader.Default);

    /// <summary>Adds the replacement for a shader, or changes it. It takes effect with the next <see cref="ReloadCache"/>.</summary>
    public void AddReplacementPair(Shader? original, Shader? replacement)
    {
        if (original is null || replacement is null)
            return;
        m_shaderReplacements.RemoveAll(pair => pair.Original == original);
        m_shaderReplacements.Add(new ShaderReplacement(original, replacement));
    }

    /// <summary>Makes soft masks work on graphics with this shader, by a generated replacement.</summary>
    public void Support(Shader shader)
    {
        lock (m_shaderReplacements)
        {
            AddReplacementPair(shader, SoftMaskShader.For(shader));
            ReloadCache();
        }
    }

    public void ReloadCache() =>
        m_shaderReplacementsDict = m_shaderReplacements.ToDictionary(pair => pair.Original, pair => pair.Replacement);

    private static SoftMaskConfig Load()
    {
        if (Resources.Load<SoftMaskConfig>(ASSET_NAME) is { } shipped)
        {
            shipped.ReloadCache();
            return shipped;
        }

        var config = new SoftMaskConfig();
        config.SetDefaultShaders();
        return config;
    }

    private readonly record struct ShaderReplacement(Shader Original, Shader Replacement);
}
