using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Covers an area around its object with one colour.</summary>
internal sealed class ColourFill : WorldVisual
{
    private Colour m_colour = Colour.White;

    public Colour Colour
    {
        get => m_colour;
        set
        {
            m_colour = value;
            Stage.MarkPictureChanged();
        }
    }

    public Rect Area { get; set; }

    protected override void Draw(DrawList list, Colour tint, Rect? clip) => list.Draw(
        [
            new Vertex(Area.Min, Colour32.White, Vector2.Zero),
            new Vertex(new Vector2(Area.X, Area.YMax), Colour32.White, Vector2.Zero),
            new Vertex(Area.Max, Colour32.White, Vector2.Zero),
            new Vertex(new Vector2(Area.XMax, Area.Y), Colour32.White, Vector2.Zero)
        ],
        Transform.ToWorld, tint * m_colour, clip: clip);
}
