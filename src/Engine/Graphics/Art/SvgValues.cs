using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>Reads the values of SVG attributes.</summary>
internal static class SvgValues
{
    private static readonly char[] s_gaps = [' ', ',', '\t', '\n', '\r'];

    public static string? Text(this XElement element, string name) => element.Attribute(name)?.Value;

    public static float Number(this XElement element, string name, float otherwise = 0) =>
        element.Text(name) is { } text ? Number(text) : otherwise;

    public static float Number(ReadOnlySpan<char> text) =>
        float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static float[] Numbers(string text) =>
        [.. text.Split(s_gaps, StringSplitOptions.RemoveEmptyEntries).Select(part => Number(part))];

    /// <summary>Reads moves, turns and scales in the order in which they stand.</summary>
    public static SKMatrix Transform(string? text)
    {
        var matrix = SKMatrix.Identity;
        if (text is null)
            return matrix;
        foreach (var step in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var opening = step.IndexOf('(');
            var numbers = Numbers(step[(opening + 1)..]);
            matrix = matrix.PreConcat(step[..opening].Trim(' ', ',') switch
            {
                "translate" => SKMatrix.CreateTranslation(numbers[0], numbers.ElementAtOrDefault(1)),
                "scale" => SKMatrix.CreateScale(numbers[0], numbers.Length > 1 ? numbers[1] : numbers[0]),
                "rotate" when numbers.Length == 3 => SKMatrix.CreateRotationDegrees(numbers[0], numbers[1], numbers[2]),
                "rotate" => SKMatrix.CreateRotationDegrees(numbers[0]),
                "matrix" => new SKMatrix(
                    numbers[0], numbers[2], numbers[4], numbers[1], numbers[3], numbers[5], 0, 0, 1),
                var unknown => throw new NotSupportedException($"transform \"{unknown}\"")
            });
        }
        return matrix;
    }

    /// <summary>The outline of a shape in its own space; null for an element that is none.</summary>
    public static SKPath? Shape(XElement element)
    {
        var path = element.Name.LocalName switch
        {
            "path" => SKPath.ParseSvgPathData(element.Text("d")),
            "circle" => Oval(element, element.Number("r"), element.Number("r")),
            "ellipse" => Oval(element, element.Number("rx"), element.Number("ry")),
            "rect" => Box(element),
            _ => null
        };
        if (path is not null && (element.Text("fill-rule") ?? element.Text("clip-rule")) == "evenodd")
            path.FillType = SKPathFillType.EvenOdd;
        return path;
    }

    private static SKPath Oval(XElement element, float radiusX, float radiusY)
    {
        var (x, y) = (element.Number("cx"), element.Number("cy"));
        using var path = new SKPathBuilder();
        path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return path.Detach();
    }

    private static SKPath Box(XElement element)
    {
        var box = SKRect.Create(
            element.Number("x"), element.Number("y"), element.Number("width"), element.Number("height"));
        var radiusX = element.Number("rx", element.Number("ry"));
        using var path = new SKPathBuilder();
        path.AddRoundRect(box, radiusX, element.Number("ry", radiusX));
        return path.Detach();
    }
}
