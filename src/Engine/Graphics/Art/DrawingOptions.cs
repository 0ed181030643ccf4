using System.Text;

namespace CrumbClub.Engine;

/// <summary>Which parts of a drawing are drawn, and in which colours. Parts go by the ids in the file.</summary>
public sealed class DrawingOptions
{
    /// <summary>Draws nothing but these parts; empty draws all.</summary>
    public IReadOnlyCollection<string> Only { get; init; } = [];

    public IReadOnlyCollection<string> Hidden { get; init; } = [];

    /// <summary>Parts to be drawn although the file hides them.</summary>
    public IReadOnlyCollection<string> Shown { get; init; } = [];

    /// <summary>Colours that a part and all within it are multiplied with.</summary>
    public IReadOnlyDictionary<string, Colour> Tints { get; init; } = new Dictionary<string, Colour>();

    internal static DrawingOptions None { get; } = new();

    /// <summary>The same text for options that draw the same.</summary>
    internal string Key
    {
        get
        {
            if (Only.Count + Hidden.Count + Shown.Count + Tints.Count == 0)
                return "";
            var key = new StringBuilder();
            Append(key, '=', Only);
            Append(key, '-', Hidden);
            Append(key, '+', Shown);
            foreach (var (part, colour) in Tints.OrderBy(tint => tint.Key, StringComparer.Ordinal))
                key.Append('#').Append(part).Append(':').Append(colour.ToHtml());
            return key.ToString();
        }
    }

    private static void Append(StringBuilder key, char sign, IReadOnlyCollection<string> parts)
    {
        foreach (var part in parts.Order(StringComparer.Ordinal))
            key.Append(sign).Append(part);
    }
}
