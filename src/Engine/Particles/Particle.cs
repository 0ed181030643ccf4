using System.Numerics;

namespace CrumbClub.Engine;

internal struct Particle
{
    public Vector2 Position;
    public Vector2 Speed;
    public float Rotation;
    public float Spin;
    public float Size;
    public float Age;
    public float Life;
    public int Sprite;
    public Colour Colour;
}
