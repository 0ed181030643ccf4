using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A shader with one set of keywords, compiled.</summary>
internal sealed unsafe class CardProgram
{
    private readonly Gl m_gl;
    private readonly uint m_handle;
    private readonly int m_toScreen;
    private readonly Dictionary<string, int> m_places = [];
    private readonly List<(string Name, int Unit)> m_textures = [];

    public CardProgram(Gl gl, Shader shader, string keywords)
    {
        m_gl = gl;
        m_handle = gl.Link(
            gl.Compile(GlCode.VertexShader, ShaderCode.Vertex(shader, keywords), shader.Name),
            gl.Compile(GlCode.FragmentShader, ShaderCode.Fragment(shader, keywords), shader.Name),
            shader.Name);
        gl.UseProgram(m_handle);
        m_toScreen = gl.FindUniform(m_handle, "toScreen");
        FindPlaces();
    }

    /// <summary>Textures beside the main one, by the name the shader gives them.</summary>
    public List<(string Name, int Unit)> Textures => m_textures;

    public void Use(in Matrix3x2 toScreen)
    {
        m_gl.UseProgram(m_handle);
        var matrix = toScreen;
        m_gl.UniformMatrix3x2fv(m_toScreen, 1, 0, (float*)&matrix);
    }

    public void Send(Material material)
    {
        foreach (var (name, value) in material.Values)
        {
            if (!m_places.TryGetValue(name, out var place))
                continue;
            var count = value.Numbers.Length / value.Width;
            fixed (float* numbers = value.Numbers)
            {
                switch (value.Width)
                {
                    case 1:
                        m_gl.Uniform1fv(place, count, numbers);
                        break;
                    case 4:
                        m_gl.Uniform4fv(place, count, numbers);
                        break;
                    default:
                        m_gl.UniformMatrix4fv(place, count, 0, numbers);
                        break;
                }
            }
        }
    }

    private void FindPlaces()
    {
        var count = m_gl.Get(m_handle, GlCode.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var (name, type) = m_gl.DescribeUniform(m_handle, i);
            // Arrays are listed by their first element.
            name = name.Replace("[0]", "");
            var place = m_gl.FindUniform(m_handle, name);
            if (type != GlCode.Sampler2D)
            {
                m_places[name] = place;
                continue;
            }
            var unit = 0;
            if (name != "mainTexture")
            {
                unit = m_textures.Count + 1;
                m_textures.Add((name, unit));
            }
            m_gl.Uniform1i(place, unit);
        }
    }
}
