using System.Text.Json;
using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Writes a curve as pairs of time and value: [[0, 0.85], [1, 1]].</summary>
internal sealed class CurveConverter : JsonConverter<Curve>
{
    public override Curve Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var pairs = JsonSerializer.Deserialize<float[][]>(ref reader, options) ?? [];
        if (pairs.Length == 0 || Array.Exists(pairs, static pair => pair.Length != 2))
            throw new JsonException("A curve is a list of pairs of time and value.");
        return new Curve([.. pairs.Select(static pair => new CurveKey(pair[0], pair[1]))]);
    }

    public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options) =>
        throw new NotSupportedException("Curves are only read.");
}
