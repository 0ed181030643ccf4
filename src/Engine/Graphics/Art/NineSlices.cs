using System.Numerics;
using System.Text.Json;

namespace CrumbClub.Engine;

/// <summary>The edges that keep their size when an interface drawing is stretched.</summary>
internal sealed class NineSlices
{
    private readonly Dictionary<string, Vector4> m_borders = [];

    public NineSlices(string artFolder)
    {
        var path = Path.Combine(artFolder, "ui", "nine-slice.json");
        if (!File.Exists(path))
            return;
        using var table = JsonDocument.Parse(File.ReadAllBytes(path));
        foreach (var sprite in table.RootElement.GetProperty("sprites").EnumerateObject())
        {
            // Written as left, top, right, bottom.
            var insets = sprite.Value.GetProperty("insets");
            m_borders[$"ui/{sprite.Name}"] = new Vector4(
                insets[0].GetSingle(), insets[3].GetSingle(), insets[2].GetSingle(), insets[1].GetSingle());
        }
    }

    /// <summary>Left, bottom, right and top; all 0 for a drawing that isn't sliced.</summary>
    public Vector4 BorderOf(string name) => m_borders.GetValueOrDefault(name);
}
