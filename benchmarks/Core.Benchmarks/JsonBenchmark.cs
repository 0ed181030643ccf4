using System.Text.Json;

namespace CrumbClub.Core.Benchmarks;

/// <summary>Our JSON reader beside the runtime's, both building the same dictionaries and lists.</summary>
internal static class JsonBenchmark
{
    public static void Run()
    {
        var json = JSON.SerialiseToUtf8(MakeDocument());
        if (JSON.Serialise(JSON.Deserialise(json)) != JSON.Serialise(ReadWithRuntime(json)))
            throw new InvalidOperationException("The two readers disagree.");
        Measure.Compare(
            $"Reading {json.Length:#,0} bytes of JSON",
            ("JSON", () => JSON.Deserialise(json)),
            ("Utf8JsonReader", () => ReadWithRuntime(json)));
    }

    /// <summary>An inbox with public profiles: texts, whole and broken numbers, flags, nested lists.</summary>
    private static List<object?> MakeDocument()
    {
        var random = new Random(1);
        var messages = new List<object?>();
        for (var i = 0; i < 600; i++)
        {
            messages.Add(new Dictionary<string, object?>
            {
                ["id"] = (long)i,
                ["from"] = "Cat" + random.Next(100_000),
                ["text"] = "Bonjour, la p\u00e2tisserie est ouverte!\nCome and see.",
                ["sent"] = 1_766_620_800.0 + (random.NextDouble() * 1e6),
                ["seen"] = i % 3 == 0,
                ["reward"] = null,
                ["profile"] = new Dictionary<string, object?>
                {
                    ["level"] = (long)random.Next(500),
                    ["output"] = random.NextDouble() * Math.Pow(10, random.Next(40)),
                    ["items"] = Enumerable.Range(0, 12).Select(_ => (object?)(long)random.Next(1000)).ToList(),
                    ["style"] = "tabby",
                },
            });
        }
        return messages;
    }

    private static object? ReadWithRuntime(byte[] json)
    {
        var reader = new Utf8JsonReader(json);
        reader.Read();
        return ReadValue(ref reader);
    }

    private static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var entries = new Dictionary<string, object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    entries[key] = ReadValue(ref reader);
                }
                return entries;
            case JsonTokenType.StartArray:
                var items = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    items.Add(ReadValue(ref reader));
                return items;
            case JsonTokenType.String:
                return reader.GetString();
            case JsonTokenType.Number:
                return reader.TryGetInt64(out var whole) ? whole : reader.GetDouble();
            case JsonTokenType.True:
                return true;
            case JsonTokenType.False:
                return false;
            default:
                return null;
        }
    }
}
