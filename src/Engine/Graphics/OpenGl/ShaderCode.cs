using System.Text;

namespace CrumbClub.Engine;

/// <summary>The common frame around each shader's own code.</summary>
internal static class ShaderCode
{
    /// <summary>With this keyword the default shader draws the vertex colour alone.</summary>
    public const string Plain = "PLAIN_COLOUR";

    /// <summary>Draws texture times vertex colour.</summary>
    public const string PlainShade =
        $$"""
        vec4 shade(vec4 colour)
        {
        #ifdef {{Plain}}
            return colour;
        #else
            return texture(mainTexture, v_uv0) * colour;
        #endif
        }
        """;

    private const string c_plainPlace = "void place(inout vec2 position, inout vec4 colour) { }\n";

    private const string c_vertexHead =
        """
        layout(location = 0) in vec2 startPosition;
        layout(location = 1) in vec4 startColour;
        layout(location = 2) in vec2 uv0;
        layout(location = 3) in vec2 normal;
        layout(location = 4) in vec2 uv1;
        uniform mat3x2 toScreen;
        out vec4 v_colour;
        out vec2 v_uv0;
        out vec2 v_uv1;
        out vec2 v_world;

        """;

    private const string c_vertexTail =
        """
        void main()
        {
            vec2 position = startPosition;
            vec4 colour = startColour;
            place(position, colour);
            v_colour = colour;
            v_uv0 = uv0;
            v_uv1 = uv1;
            v_world = position;
            gl_Position = vec4(toScreen * vec3(position, 1.0), 0.0, 1.0);
        }
        """;

    private const string c_fragmentHead =
        """
        uniform sampler2D mainTexture;
        in vec4 v_colour;
        in vec2 v_uv0;
        in vec2 v_uv1;
        in vec2 v_world;
        out vec4 pixel;

        """;

    private const string c_fragmentTail =
        $$"""
        void main()
        {
            pixel = shade(v_colour);
        #ifdef {{Shader.AlphaClip}}
            if (pixel.a < 0.004)
                discard;
        #endif
        }
        """;

    public static string Vertex(Shader shader, string keywords) =>
        Head(keywords) + c_vertexHead + (shader.PlaceCode ?? c_plainPlace) + "\n" + c_vertexTail;

    public static string Fragment(Shader shader, string keywords) =>
        Head(keywords) + c_fragmentHead + (shader.ShadeCode ?? PlainShade) + "\n" + c_fragmentTail;

    private static string Head(string keywords)
    {
        var head = new StringBuilder("#version 330 core\n");
        foreach (var keyword in keywords.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            head.Append("#define ").Append(keyword).Append(" 1\n");
        return head.ToString();
    }
}
