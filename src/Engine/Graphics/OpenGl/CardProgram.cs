using System.Numerics;
using Silk.NET.OpenGL;
using GlShaderType = Silk.NET.OpenGL.ShaderType;

namespace CrumbClub.Engine;

/// <summary>A shader with one set of keywords, compiled.</summary>
internal sealed unsafe class CardProgram
{
    private readonly GL m_gl;
    private readonly uint m_handle;
    private readonly int m_toScreen;
    private readonly Dictionary<string, int> m_places = [];
    private readonly List<(string Name, int Unit)> m_textures = [];

    public CardProgram(GL gl, Shader shader, string keywords)
    {
        m_gl = gl;
        m_handle = gl.CreateProgram();
        var vertex = Compile(shader.Name, GlShaderType.VertexShader, ShaderCode.Vertex(shader, keywords));
        var fragment = Compile(shader.Name, GlShaderType.FragmentShader, ShaderCode.Fragment(shader, keywords));
        gl.AttachShader(m_handle, vertex);
        gl.AttachShader(m_handle, fragment);
        gl.LinkProgram(m_handle);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(m_handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader {shader.Name} doesn't link: {gl.GetProgramInfoLog(m_handle)}");

        gl.UseProgram(m_handle);
        m_toScreen = gl.GetUniformLocation(m_handle, "toScreen");
        FindPlaces();
    }

    /// <summary>Textures beside the main one, by the name the shader gives them.</summary>
    public List<(string Name, int Unit)> Textures => m_textures;

    public void Use(in Matrix3x2 toScreen)
    {
        m_gl.UseProgram(m_handle);
        var matrix = toScreen;
        m_gl.UniformMatrix3x2(m_toScreen, 1, false, (float*)&matrix);
    }

    public void Send(Material material)
    {
        foreach (var (name, value) in material.Values)
        {
            if (!m_places.TryGetValue(name, out var place))
                continue;
            var count = (uint)(value.Numbers.Length / value.Width);
            fixed (float* numbers = value.Numbers)
            {
                switch (value.Width)
                {
                    case 1:
                        m_gl.Uniform1(place, count, numbers);
                        break;
                    case 4:
                        m_gl.Uniform4(place, count, numbers);
                        break;
                    default:
                        m_gl.UniformMatrix4(place, count, false, numbers);
                        break;
                }
            }
        }
    }

    private void FindPlaces()
    {
        var count = m_gl.GetProgram(m_handle, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var name = m_gl.GetActiveUniform(m_handle, i, out _, out UniformType type);
            // Arrays are listed by their first element.
            name = name.Replace("[0]", "");
            var place = m_gl.GetUniformLocation(m_handle, name);
            if (type != UniformType.Sampler2D)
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
            m_gl.Uniform1(place, unit);
        }
    }

    private uint Compile(string name, GlShaderType type, string code)
    {
        var shader = m_gl.CreateShader(type);
        m_gl.ShaderSource(shader, code);
        m_gl.CompileShader(shader);
        return m_gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"Shader {name} doesn't compile: {m_gl.GetShaderInfoLog(shader)}");
    }
}
