using System.Collections.Concurrent;

namespace CrumbClub.Engine;

/// <summary>How a material's vertices are placed and its pixels coloured. Code left out does what the default shader does.</summary>
public sealed class Shader(string name)
{
    /// <summary>Draws texture times vertex colour.</summary>
    public const string DefaultName = "UI/Default";

    /// <summary>With this keyword, pixels that are all but transparent are discarded, and so don't change the stencil.</summary>
    public const string AlphaClip = "UI_ALPHA_CLIP";

    private static readonly ConcurrentDictionary<string, Shader> s_shaders = new();

    /// <summary>What <see cref="ShadeCode"/> is where it is left out.</summary>
    public static string PlainShadeCode => ShaderCode.PlainShade;

    public static Shader Default { get; } = Register(new Shader(DefaultName) { Variants = ["", AlphaClip] });

    public string Name { get; } = name;

    /// <summary>
    /// Declarations and <c>void place(inout vec2 position, inout vec4 colour)</c>, which may read normal, uv0 and uv1.
    /// The colour is premultiplied.
    /// </summary>
    public string? PlaceCode { get; init; }

    /// <summary>
    /// Declarations and <c>vec4 shade(vec4 colour)</c>, which returns a premultiplied pixel
    /// and may read mainTexture, v_uv0, v_uv1 and v_world.
    /// </summary>
    public string? ShadeCode { get; init; }

    /// <summary>Texts by which code can tell what the shader supports, see <see cref="Material.Tag"/>.</summary>
    public Dictionary<string, string> Tags { get; init; } = [];

    /// <summary>The sets of keywords that it is sure to be drawn with, each as one text. The driver keeps a megabyte for each.</summary>
    public string[] Variants { get; init; } = [""];

    /// <summary>Whether materials of this shader take part in stencil masks.</summary>
    public bool HasStencil { get; init; } = true;

    /// <summary>Registers a shader under its name, in place of any other with the same name, and returns it.</summary>
    public static Shader Register(Shader shader) => s_shaders[shader.Name] = shader;

    internal static IEnumerable<Shader> All => s_shaders.Values;
}
