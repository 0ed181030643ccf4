using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Covers an area around its object with one colour.</summary>
internal sealed class ColourFill : WorldVisual
{
    public Rect Area { get; set; }

    /// <summary>Distance from the upper edge over which the colour fades in.</summary>
    public float Fade { get; set; }

    protected override void Draw(DrawList list, Colour tint, Rect? clip)
    {
        tint *= Colour;
        if (tint.A <= 0)
            return;
        var clear = Colour32.White with { A = 0 };
        var full = Area.YMax - Fade;
        list.Draw(
            [
                new Vertex(Area.Min, Colour32.White, Vector2.Zero),
                new Vertex(new Vector2(Area.X, full), Colour32.White, Vector2.Zero),
                new Vertex(new Vector2(Area.XMax, full), Colour32.White, Vector2.Zero),
                new Vertex(new Vector2(Area.XMax, Area.Y), Colour32.White, Vector2.Zero),
                new Vertex(new Vector2(Area.X, full), Colour32.White, Vector2.Zero),
                new Vertex(new Vector2(Area.X, Area.YMax), clear, Vector2.Zero),
                new Vertex(Area.Max, clear, Vector2.Zero),
                new Vertex(new Vector2(Area.XMax, full), Colour32.White, Vector2.Zero)
            ],
            Transform.ToWorld, tint, clip: clip);
    }
}
