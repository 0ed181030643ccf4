using System.Text;

namespace CrumbClub.Engine;

/// <summary>The functions of OpenGL that the game calls, under their own names. A binding of all of them costs megabytes.</summary>
internal sealed unsafe class Gl(Func<string, nint> find)
{
    public readonly delegate* unmanaged<GlCode, void> ActiveTexture = (delegate* unmanaged<GlCode, void>)find("glActiveTexture");
    public readonly delegate* unmanaged<uint, uint, void> AttachShader =
        (delegate* unmanaged<uint, uint, void>)find("glAttachShader");
    public readonly delegate* unmanaged<GlCode, uint, void> BindBuffer =
        (delegate* unmanaged<GlCode, uint, void>)find("glBindBuffer");
    public readonly delegate* unmanaged<GlCode, uint, void> BindFramebuffer =
        (delegate* unmanaged<GlCode, uint, void>)find("glBindFramebuffer");
    public readonly delegate* unmanaged<GlCode, uint, void> BindRenderbuffer =
        (delegate* unmanaged<GlCode, uint, void>)find("glBindRenderbuffer");
    public readonly delegate* unmanaged<uint, uint, void> BindSampler =
        (delegate* unmanaged<uint, uint, void>)find("glBindSampler");
    public readonly delegate* unmanaged<GlCode, uint, void> BindTexture =
        (delegate* unmanaged<GlCode, uint, void>)find("glBindTexture");
    public readonly delegate* unmanaged<uint, void> BindVertexArray = (delegate* unmanaged<uint, void>)find("glBindVertexArray");
    public readonly delegate* unmanaged<GlCode, GlCode, void> BlendFunc =
        (delegate* unmanaged<GlCode, GlCode, void>)find("glBlendFunc");
    public readonly delegate* unmanaged<GlCode, nint, void*, GlCode, void> BufferData =
        (delegate* unmanaged<GlCode, nint, void*, GlCode, void>)find("glBufferData");
    public readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)find("glClear");
    public readonly delegate* unmanaged<float, float, float, float, void> ClearColor =
        (delegate* unmanaged<float, float, float, float, void>)find("glClearColor");
    public readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask =
        (delegate* unmanaged<byte, byte, byte, byte, void>)find("glColorMask");
    public readonly delegate* unmanaged<uint, void> CompileShader = (delegate* unmanaged<uint, void>)find("glCompileShader");
    public readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)find("glCreateProgram");
    public readonly delegate* unmanaged<GlCode, uint> CreateShader = (delegate* unmanaged<GlCode, uint>)find("glCreateShader");
    public readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)find("glDeleteRenderbuffers");
    public readonly delegate* unmanaged<uint, void> DeleteShader = (delegate* unmanaged<uint, void>)find("glDeleteShader");
    public readonly delegate* unmanaged<int, uint*, void> DeleteTextures =
        (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
    public readonly delegate* unmanaged<uint, uint, void> DetachShader = (delegate* unmanaged<uint, uint, void>)find("glDetachShader");
    public readonly delegate* unmanaged<GlCode, void> Disable = (delegate* unmanaged<GlCode, void>)find("glDisable");
    public readonly delegate* unmanaged<GlCode, int, int, void> DrawArrays =
        (delegate* unmanaged<GlCode, int, int, void>)find("glDrawArrays");
    public readonly delegate* unmanaged<GlCode, int, GlCode, void*, void> DrawElements =
        (delegate* unmanaged<GlCode, int, GlCode, void*, void>)find("glDrawElements");
    public readonly delegate* unmanaged<GlCode, void> Enable = (delegate* unmanaged<GlCode, void>)find("glEnable");
    public readonly delegate* unmanaged<uint, void> EnableVertexAttribArray =
        (delegate* unmanaged<uint, void>)find("glEnableVertexAttribArray");
    public readonly delegate* unmanaged<void> Finish = (delegate* unmanaged<void>)find("glFinish");
    public readonly delegate* unmanaged<GlCode, GlCode, GlCode, uint, void> FramebufferRenderbuffer =
        (delegate* unmanaged<GlCode, GlCode, GlCode, uint, void>)find("glFramebufferRenderbuffer");
    public readonly delegate* unmanaged<GlCode, GlCode, GlCode, uint, int, void> FramebufferTexture2D =
        (delegate* unmanaged<GlCode, GlCode, GlCode, uint, int, void>)find("glFramebufferTexture2D");
    public readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)find("glGenBuffers");
    public readonly delegate* unmanaged<int, uint*, void> GenFramebuffers =
        (delegate* unmanaged<int, uint*, void>)find("glGenFramebuffers");
    public readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)find("glGenRenderbuffers");
    public readonly delegate* unmanaged<int, uint*, void> GenSamplers =
        (delegate* unmanaged<int, uint*, void>)find("glGenSamplers");
    public readonly delegate* unmanaged<int, uint*, void> GenTextures =
        (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
    public readonly delegate* unmanaged<int, uint*, void> GenVertexArrays =
        (delegate* unmanaged<int, uint*, void>)find("glGenVertexArrays");
    public readonly delegate* unmanaged<uint, uint, int, int*, int*, GlCode*, byte*, void> GetActiveUniform =
        (delegate* unmanaged<uint, uint, int, int*, int*, GlCode*, byte*, void>)find("glGetActiveUniform");
    public readonly delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog =
        (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetProgramInfoLog");
    public readonly delegate* unmanaged<uint, GlCode, int*, void> GetProgramiv =
        (delegate* unmanaged<uint, GlCode, int*, void>)find("glGetProgramiv");
    public readonly delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog =
        (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetShaderInfoLog");
    public readonly delegate* unmanaged<uint, GlCode, int*, void> GetShaderiv =
        (delegate* unmanaged<uint, GlCode, int*, void>)find("glGetShaderiv");
    public readonly delegate* unmanaged<GlCode, byte*> GetString = (delegate* unmanaged<GlCode, byte*>)find("glGetString");
    public readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation =
        (delegate* unmanaged<uint, byte*, int>)find("glGetUniformLocation");
    public readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)find("glLinkProgram");
    public readonly delegate* unmanaged<GlCode, int, void> PixelStorei =
        (delegate* unmanaged<GlCode, int, void>)find("glPixelStorei");
    public readonly delegate* unmanaged<int, int, int, int, GlCode, GlCode, void*, void> ReadPixels =
        (delegate* unmanaged<int, int, int, int, GlCode, GlCode, void*, void>)find("glReadPixels");
    public readonly delegate* unmanaged<GlCode, GlCode, int, int, void> RenderbufferStorage =
        (delegate* unmanaged<GlCode, GlCode, int, int, void>)find("glRenderbufferStorage");
    public readonly delegate* unmanaged<uint, GlCode, GlCode, void> SamplerParameteri =
        (delegate* unmanaged<uint, GlCode, GlCode, void>)find("glSamplerParameteri");
    public readonly delegate* unmanaged<int, int, int, int, void> Scissor =
        (delegate* unmanaged<int, int, int, int, void>)find("glScissor");
    public readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource =
        (delegate* unmanaged<uint, int, byte**, int*, void>)find("glShaderSource");
    public readonly delegate* unmanaged<GlCode, int, uint, void> StencilFunc =
        (delegate* unmanaged<GlCode, int, uint, void>)find("glStencilFunc");
    public readonly delegate* unmanaged<uint, void> StencilMask = (delegate* unmanaged<uint, void>)find("glStencilMask");
    public readonly delegate* unmanaged<GlCode, GlCode, GlCode, void> StencilOp =
        (delegate* unmanaged<GlCode, GlCode, GlCode, void>)find("glStencilOp");
    public readonly delegate* unmanaged<GlCode, int, GlCode, int, int, int, GlCode, GlCode, void*, void> TexImage2D =
        (delegate* unmanaged<GlCode, int, GlCode, int, int, int, GlCode, GlCode, void*, void>)find("glTexImage2D");
    public readonly delegate* unmanaged<GlCode, GlCode, GlCode, void> TexParameteri =
        (delegate* unmanaged<GlCode, GlCode, GlCode, void>)find("glTexParameteri");
    public readonly delegate* unmanaged<GlCode, int, int, int, int, int, GlCode, GlCode, void*, void> TexSubImage2D =
        (delegate* unmanaged<GlCode, int, int, int, int, int, GlCode, GlCode, void*, void>)find("glTexSubImage2D");
    public readonly delegate* unmanaged<int, int, float*, void> Uniform1fv =
        (delegate* unmanaged<int, int, float*, void>)find("glUniform1fv");
    public readonly delegate* unmanaged<int, int, void> Uniform1i = (delegate* unmanaged<int, int, void>)find("glUniform1i");
    public readonly delegate* unmanaged<int, int, float*, void> Uniform4fv =
        (delegate* unmanaged<int, int, float*, void>)find("glUniform4fv");
    public readonly delegate* unmanaged<int, int, byte, float*, void> UniformMatrix3x2fv =
        (delegate* unmanaged<int, int, byte, float*, void>)find("glUniformMatrix3x2fv");
    public readonly delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv =
        (delegate* unmanaged<int, int, byte, float*, void>)find("glUniformMatrix4fv");
    public readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)find("glUseProgram");
    public readonly delegate* unmanaged<uint, int, GlCode, byte, int, void*, void> VertexAttribPointer =
        (delegate* unmanaged<uint, int, GlCode, byte, int, void*, void>)find("glVertexAttribPointer");
    public readonly delegate* unmanaged<int, int, int, int, void> Viewport =
        (delegate* unmanaged<int, int, int, int, void>)find("glViewport");

    /// <summary>Null where the driver lacks it: it isn't part of OpenGL 3.3, which the game asks for.</summary>
    private readonly delegate* unmanaged<void> m_releaseShaderCompiler = (delegate* unmanaged<void>)find("glReleaseShaderCompiler");

    private readonly byte[] m_text = new byte[1024];

    /// <summary>A new handle by one of the functions that make several.</summary>
    public static uint Make(delegate* unmanaged<int, uint*, void> maker)
    {
        uint handle;
        maker(1, &handle);
        return handle;
    }

    public static void Delete(delegate* unmanaged<int, uint*, void> deleter, uint handle) => deleter(1, &handle);

    /// <summary>Releases the driver's shader compiler. Compiling again loads it anew.</summary>
    public void ReleaseShaderCompiler()
    {
        if (m_releaseShaderCompiler is not null)
            m_releaseShaderCompiler();
    }

    public uint Compile(GlCode type, string code, string name)
    {
        var shader = CreateShader(type);
        var bytes = Encoding.UTF8.GetBytes(code);
        fixed (byte* start = bytes)
        {
            var length = bytes.Length;
            ShaderSource(shader, 1, &start, &length);
        }
        CompileShader(shader);
        int isCompiled;
        GetShaderiv(shader, GlCode.CompileStatus, &isCompiled);
        return isCompiled != 0
            ? shader
            : throw new InvalidOperationException($"Shader {name} doesn't compile: {Read(GetShaderInfoLog, shader)}");
    }

    /// <summary>Links a program from both shaders and deletes them.</summary>
    public uint Link(uint vertex, uint fragment, string name)
    {
        var program = CreateProgram();
        AttachShader(program, vertex);
        AttachShader(program, fragment);
        LinkProgram(program);
        foreach (var shader in (ReadOnlySpan<uint>)[vertex, fragment])
        {
            // An attached one stays for as long as the program.
            DetachShader(program, shader);
            DeleteShader(shader);
        }
        return Get(program, GlCode.LinkStatus) != 0
            ? program
            : throw new InvalidOperationException($"Shader {name} doesn't link: {Read(GetProgramInfoLog, program)}");
    }

    public int Get(uint program, GlCode figure)
    {
        int found;
        GetProgramiv(program, figure, &found);
        return found;
    }

    public (string Name, GlCode Type) DescribeUniform(uint program, uint index)
    {
        int length, size;
        GlCode type;
        fixed (byte* text = m_text)
            GetActiveUniform(program, index, m_text.Length, &length, &size, &type, text);
        return (Encoding.UTF8.GetString(m_text, 0, length), type);
    }

    public int FindUniform(uint program, string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return GetUniformLocation(program, text);
    }

    private string Read(delegate* unmanaged<uint, int, int*, byte*, void> log, uint handle)
    {
        int length;
        fixed (byte* text = m_text)
            log(handle, m_text.Length, &length, text);
        return Encoding.UTF8.GetString(m_text, 0, length);
    }
}
