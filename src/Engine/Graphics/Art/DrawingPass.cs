using System.Xml.Linq;
using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>Draws the elements of a vector drawing once, with one set of options.</summary>
internal sealed class DrawingPass(VectorDrawing drawing, SKCanvas canvas, DrawingOptions options)
{
    /// <summary>What elements take over from the groups around them.</summary>
    public readonly record struct Manner(bool IsDrawn, XElement? Group = null)
    {
        public Colour Tint { get; init; } = Colour.White;

        public bool HasRoundCaps { get; init; }

        public bool HasRoundJoins { get; init; }
    }

    public void Draw(XElement element, Manner manner)
    {
        var isGroup = element.Name.LocalName == "g";
        var id = element.Text("id");
        if (id is not null)
        {
            if (options.Hidden.Contains(id))
                return;
            if (options.Tints.TryGetValue(id, out var tint))
                manner = manner with { Tint = manner.Tint * tint };
            if (options.Only.Contains(id))
                manner = manner with { IsDrawn = true };
        }
        if (element.Text("display") == "none" && (id is null || !options.Shown.Contains(id) && !options.Only.Contains(id)))
            return;
        if (!isGroup && !manner.IsDrawn)
            return;
        if (element.Text("stroke-linecap") is { } cap)
            manner = manner with { HasRoundCaps = cap == "round" };
        if (element.Text("stroke-linejoin") is { } join)
            manner = manner with { HasRoundJoins = join == "round" };

        canvas.Save();
        canvas.Concat(SvgValues.Transform(element.Text("transform")));
        if (Reference(element.Text("clip-path")) is { } clip)
            Clip(clip);
        if (isGroup)
            DrawGroup(element, manner);
        else
            DrawShape(element, manner);
        canvas.Restore();
    }

    private static SKColor Multiply(string text, Colour tint, float opacity)
    {
        Colour32 colour = Colour.Html(text) * tint;
        return new SKColor(colour.R, colour.G, colour.B, (byte)(colour.A * opacity + 0.5f));
    }

    private void DrawGroup(XElement group, in Manner manner)
    {
        var opacity = group.Number("opacity", 1);
        if (opacity < 1)
        {
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha((byte)(opacity * 255 + 0.5f)) };
            canvas.SaveLayer(layer);
        }
        foreach (var child in group.Elements())
            Draw(child, manner);
        if (opacity < 1)
            canvas.Restore();
    }

    private void DrawShape(XElement element, in Manner manner)
    {
        using var path = SvgValues.Shape(element);
        if (path is null)
            return;
        var opacity = element.Number("opacity", 1);
        using var paint = new SKPaint { IsAntialias = true };
        if (TryFill(paint, element.Text("fill") ?? "black", path, manner.Tint, opacity))
            canvas.DrawPath(path, paint);
        if (!TryFill(paint, element.Text("stroke") ?? "none", path, manner.Tint, opacity))
            return;

        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = element.Number("stroke-width", 1);
        paint.StrokeCap = manner.HasRoundCaps ? SKStrokeCap.Round : SKStrokeCap.Butt;
        paint.StrokeJoin = manner.HasRoundJoins ? SKStrokeJoin.Round : SKStrokeJoin.Miter;
        using var dashes = element.Text("stroke-dasharray") is { } lengths
            ? SKPathEffect.CreateDash(SvgValues.Numbers(lengths), 0)
            : null;
        paint.PathEffect = dashes;
        canvas.DrawPath(path, paint);
    }

    /// <summary>Sets the paint's colour or gradient; false when there is nothing to paint.</summary>
    private bool TryFill(SKPaint paint, string text, SKPath path, Colour tint, float opacity)
    {
        paint.Shader = null;
        if (text == "none")
            return false;
        if (Reference(text) is not { } gradient)
        {
            paint.Color = Multiply(text, tint, opacity);
            return true;
        }
        paint.Color = SKColors.White.WithAlpha((byte)(opacity * 255 + 0.5f));
        using var shader = Gradient(gradient, path.TightBounds, tint);
        paint.Shader = shader;
        return shader is not null;
    }

    private static SKShader? Gradient(XElement gradient, SKRect bounds, Colour tint)
    {
        var place = SKMatrix.Identity;
        if (gradient.Text("gradientUnits") != "userSpaceOnUse")
        {
            if (bounds.Width <= 0 || bounds.Height <= 0)
                return null;
            place = SKMatrix.CreateScaleTranslation(bounds.Width, bounds.Height, bounds.Left, bounds.Top);
        }
        var stops = gradient.Elements().ToArray();
        var offsets = Array.ConvertAll(stops, stop => stop.Number("offset"));
        var colours = Array.ConvertAll(
            stops, stop => Multiply(stop.Text("stop-color") ?? "black", tint, stop.Number("stop-opacity", 1)));
        if (gradient.Name.LocalName == "linearGradient")
        {
            var start = new SKPoint(gradient.Number("x1"), gradient.Number("y1"));
            var end = new SKPoint(gradient.Number("x2", 1), gradient.Number("y2"));
            return SKShader.CreateLinearGradient(start, end, colours, offsets, SKShaderTileMode.Clamp, place);
        }
        var centre = new SKPoint(gradient.Number("cx", 0.5f), gradient.Number("cy", 0.5f));
        return SKShader.CreateRadialGradient(
            centre, gradient.Number("r", 0.5f), colours, offsets, SKShaderTileMode.Clamp, place);
    }

    private void Clip(XElement clip)
    {
        using var outline = new SKPathBuilder();
        foreach (var element in clip.Elements())
        {
            using var shape = SvgValues.Shape(element);
            if (shape is null)
                continue;
            outline.FillType = shape.FillType;
            outline.AddPath(shape, SvgValues.Transform(element.Text("transform")));
        }
        using var path = outline.Detach();
        canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
    }

    private XElement? Reference(string? text) =>
        text is not null && text.StartsWith("url(#", StringComparison.Ordinal) ? drawing.Part(text[5..^1]) : null;
}
