using System.Numerics;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>A corner of a mesh. Normal and second texture place are free for effects.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Position, Colour32 Colour, Vector2 Uv0)
{
    public Vector2 Normal;
    public Vector2 Uv1;
}
