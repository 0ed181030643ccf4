using System.Numerics;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>A corner of a mesh. Normal and second texture place are free for effects.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Colour32 colour, Vector2 uv0)
{
    public Vector2 Position = position;
    public Colour32 Colour = colour;
    public Vector2 Uv0 = uv0;
    public Vector2 Normal;
    public Vector2 Uv1;
}
