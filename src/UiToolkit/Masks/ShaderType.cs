namespace CrumbClub.UiToolkit;

/// <summary>What a shader says about itself under the tag <see cref="SoftMask.ShaderTag"/>.</summary>
public enum ShaderType
{
    /// <summary>"Auto": it understands soft masks. Each mask works on copies of its materials.</summary>
    SupportedAuto,

    /// <summary>"Manual": it understands them, and the mask writes into the material itself.</summary>
    SupportedManual,

    /// <summary>Another shader must take its place.</summary>
    Unsupported
}
