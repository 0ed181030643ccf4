using System.Text.Json;
using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Writes a colour as four bytes: {"r": 255, "g": 169, "b": 77, "a": 255}.</summary>
internal sealed class ColourConverter : JsonConverter<Colour>
{
    public override Colour Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        Span<byte> parts = [0, 0, 0, 255];
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var part = reader.GetString() switch { "r" => 0, "g" => 1, "b" => 2, "a" => 3, _ => -1 };
            reader.Read();
            if (part >= 0)
                parts[part] = reader.GetByte();
        }

        return new Colour32(parts[0], parts[1], parts[2], parts[3]);
    }

    public override void Write(Utf8JsonWriter writer, Colour value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("r", Byte(value.R));
        writer.WriteNumber("g", Byte(value.G));
        writer.WriteNumber("b", Byte(value.B));
        writer.WriteNumber("a", Byte(value.A));
        writer.WriteEndObject();
    }

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0f, 1f) * 255f);
}
