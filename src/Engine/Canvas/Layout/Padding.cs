namespace CrumbClub.Engine;

/// <summary>Free room inside the edges of an area.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }

    internal float Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;

    internal float Sum(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
