using System.Text.Json;
using System.Text.Json.Serialization;

namespace CrumbClub.Engine;

/// <summary>A value over time, written as one number or as a list of [seconds, value] points.</summary>
[JsonConverter(typeof(SoundCurveConverter))]
internal sealed class SoundCurve(params (float Time, float Value)[] points)
{
    private const float c_fall = 4;

    public float End => points[^1].Time;

    /// <summary>For pitches and filters: interpolates by ratio, so that equal times give equal intervals.</summary>
    public float Sweep(float time) =>
        Between(time, static (from, to, share) => from * MathF.Pow(to / from, share));

    /// <summary>For loudness: rises linearly and falls exponentially, as the sound of a struck string does.</summary>
    public float Level(float time) =>
        Between(time, static (from, to, share) => to >= from
            ? from + (to - from) * share
            : to + (from - to) * (MathF.Exp(-c_fall * share) - MathF.Exp(-c_fall)) / (1 - MathF.Exp(-c_fall)));

    private float Between(float time, Func<float, float, float, float> blend)
    {
        if (time <= points[0].Time)
            return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            var (end, value) = points[i];
            var (start, before) = points[i - 1];
            if (time < end)
                return blend(before, value, (time - start) / (end - start));
        }
        return points[^1].Value;
    }

    internal sealed class SoundCurveConverter : JsonConverter<SoundCurve>
    {
        public override SoundCurve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number)
                return new SoundCurve((0, reader.GetSingle()));

            var points = new List<(float, float)>();
            while (reader.Read() && reader.TokenType == JsonTokenType.StartArray)
            {
                reader.Read();
                var time = reader.GetSingle();
                reader.Read();
                points.Add((time, reader.GetSingle()));
                if (!reader.Read() || reader.TokenType != JsonTokenType.EndArray)
                    throw new JsonException("A point of a curve is [seconds, value].");
            }
            return points.Count > 0 ? new SoundCurve([.. points]) : throw new JsonException("A curve needs a point.");
        }

        public override void Write(Utf8JsonWriter writer, SoundCurve value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}
