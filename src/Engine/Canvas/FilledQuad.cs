using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>The part of a quad that an image's fill amount leaves.</summary>
internal static class FilledQuad
{
    /// <summary>Adds the filled part. A linear fill is a share of the whole area, even where the picture covers less of it.</summary>
    public static void Add(Mesh mesh, Rect area, Rect picture, Rect uv, Colour32 colour, Image image)
    {
        if (image.FillAmount <= 0 || picture.Width <= 0 || picture.Height <= 0)
            return;
        if (image.FillAmount >= 1)
            mesh.AddQuad(picture, uv, colour);
        else if (image.FillMethod == FillMethod.Linear)
            AddLinear(mesh, area, picture, uv, colour, image);
        else
            AddRadial(mesh, picture, uv, colour, image);
    }

    private static void AddLinear(Mesh mesh, Rect area, Rect picture, Rect uv, Colour32 colour, Image image)
    {
        var (width, height) = (area.Width * image.FillAmount, area.Height * image.FillAmount);
        var left = image.FillOrigin switch
        {
            Edge.Left => area with { Width = width },
            Edge.Right => area with { X = area.XMax - width, Width = width },
            Edge.Bottom => area with { Height = height },
            _ => area with { Y = area.YMax - height, Height = height }
        };
        var shown = picture.Intersect(left);
        if (shown.Width <= 0 || shown.Height <= 0)
            return;
        var scale = uv.Size / picture.Size;
        mesh.AddQuad(shown, new Rect(uv.Min + (shown.Min - picture.Min) * scale, shown.Size * scale), colour);
    }

    /// <summary>A fan round the centre, over the eighths of a turn that end at a corner or at the middle of an edge.</summary>
    private static void AddRadial(Mesh mesh, Rect picture, Rect uv, Colour32 colour, Image image)
    {
        var start = image.FillOrigin switch
        {
            Edge.Top => 0,
            Edge.Right => 2,
            Edge.Bottom => 4,
            _ => 6
        };
        var direction = image.FillsClockwise ? 1 : -1;
        var centre = AddPoint(mesh, Vector2.Zero, picture, uv, colour);
        var last = AddPoint(mesh, OnEdge(start), picture, uv, colour);
        var eighths = image.FillAmount * 8;
        for (var done = 0f; done < eighths; done++)
        {
            var next = AddPoint(mesh, OnEdge(start + direction * Math.Min(done + 1, eighths)), picture, uv, colour);
            mesh.AddTriangle(centre, last, next);
            last = next;
        }
    }

    /// <summary>The point on the edge of the square from -1 to 1, in eighths of a turn clockwise from the top.</summary>
    private static Vector2 OnEdge(float eighths)
    {
        var (sine, cosine) = MathF.SinCos(eighths * (MathF.PI / 4));
        return new Vector2(sine, cosine) / Math.Max(Math.Abs(sine), Math.Abs(cosine));
    }

    private static int AddPoint(Mesh mesh, Vector2 point, Rect picture, Rect uv, Colour32 colour)
    {
        var share = (point + Vector2.One) / 2;
        return mesh.AddVertex(new Vertex(picture.Min + picture.Size * share, colour, uv.Min + uv.Size * share));
    }
}
