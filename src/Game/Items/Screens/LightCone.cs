using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Light that falls from a lamp above the picture and fades on its way down.</summary>
internal sealed class LightCone : Graphic
{
    private static readonly Colour s_light = Colour.Html("#FFF3DC");

    /// <summary>Share of its area's width that the cone has at the top.</summary>
    public float Narrowness { get; set; } = 0.44f;

    /// <summary>How strong the light is at the top.</summary>
    public float Strength { get; set; } = 0.42f;

    protected override void FillMesh(Mesh mesh)
    {
        var area = Rect.Rect;
        var top = area.Width * Narrowness / 2;
        mesh.AddQuad(
            new Vertex(area.Min, s_light.WithAlpha(0), Vector2.Zero),
            new Vertex(new Vector2(area.Centre.X - top, area.YMax), s_light.WithAlpha(Strength), Vector2.Zero),
            new Vertex(new Vector2(area.Centre.X + top, area.YMax), s_light.WithAlpha(Strength), Vector2.Zero),
            new Vertex(new Vector2(area.XMax, area.Y), s_light.WithAlpha(0), Vector2.Zero));
    }
}
