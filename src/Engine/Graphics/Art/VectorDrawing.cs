using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace CrumbClub.Engine;

/// <summary>
/// A drawing read from an SVG file, as far as our artists use the format: shapes, groups, gradients and clip paths.
/// It never changes, so several threads may draw it.
/// </summary>
public sealed class VectorDrawing
{
    private readonly Lazy<Vector2> m_size;
    private readonly Lazy<XElement> m_root;
    private readonly Lazy<Dictionary<string, XElement>> m_parts;

    /// <summary>Parses the file only when it must be drawn: a cached bitmap is found by the digest alone.</summary>
    public VectorDrawing(byte[] file)
    {
        Digest = Convert.ToHexString(SHA256.HashData(file).AsSpan(0, 8));
        m_size = new Lazy<Vector2>(() => ReadSize(file));
        m_root = new Lazy<XElement>(() => XDocument.Load(new MemoryStream(file)).Root!);
        m_parts = new Lazy<Dictionary<string, XElement>>(
            () => m_root.Value.Descendants().Where(element => element.Text("id") is not null)
                .DistinctBy(element => element.Text("id")).ToDictionary(element => element.Text("id")!));
    }

    public Vector2 Size => m_size.Value;

    /// <summary>Differs for every other content of the file.</summary>
    internal string Digest { get; }

    internal XElement? Part(string id) => m_parts.Value.GetValueOrDefault(id);

    /// <summary>Draws on a canvas of the given size in pixels.</summary>
    internal void Draw(SKCanvas canvas, int width, int height, DrawingOptions options)
    {
        var view = m_root.Value.Text("viewBox") is { } text ? SvgValues.Numbers(text) : [0, 0, Size.X, Size.Y];
        canvas.Save();
        canvas.Scale(width / view[2], height / view[3]);
        canvas.Translate(-view[0], -view[1]);
        var pass = new DrawingPass(this, canvas, options);
        foreach (var element in m_root.Value.Elements())
            pass.Draw(element, new DrawingPass.Manner(options.Only.Count == 0));
        canvas.Restore();
    }

    /// <summary>Reads no further than the first tag: layouts also need the sizes of drawings whose bitmaps come from the cache.</summary>
    private static Vector2 ReadSize(byte[] file)
    {
        using var reader = XmlReader.Create(new MemoryStream(file));
        reader.MoveToContent();
        return new Vector2(Length("width"), Length("height"));

        float Length(string name) => float.Parse(reader.GetAttribute(name)!, CultureInfo.InvariantCulture);
    }
}
