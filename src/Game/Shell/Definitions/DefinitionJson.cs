using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Reads and writes the game's tables and saved records as JSON. A member ItemID is called "m_itemID" there;
/// values may be given by name, and are written as numbers.
/// </summary>
public static class DefinitionJson
{
    private static readonly JsonSerializerOptions s_writing = Options();
    private static readonly JsonSerializerOptions s_reading = Options(new JsonStringEnumConverter());

    public static T Read<T>(string json) =>
        JsonSerializer.Deserialize<T>(json, s_reading) ?? throw new JsonException($"There is no {typeof(T).Name} in it.");

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, s_writing);

    /// <summary>
    /// Replaces the members that the text names and leaves the others alone. Broken text changes nothing, nor does one after
    /// which the target isn't sound.
    /// </summary>
    public static void Overwrite(object target, string json, Func<bool>? isSound = null)
    {
        using var document = JsonDocument.Parse(json);
        var changes = new List<(Action<object, object?> Set, object Value, object? Before)>();
        foreach (var member in s_reading.GetTypeInfo(target.GetType()).Properties)
        {
            if (member.Set is { } set
                && document.RootElement.TryGetProperty(member.Name, out var text)
                && text.Deserialize(member.PropertyType, s_reading) is { } value)
            {
                changes.Add((set, value, member.Get!(target)));
            }
        }

        foreach (var (set, value, _) in changes)
            set(target, value);
        if (isSound?.Invoke() != false)
            return;
        foreach (var (set, _, before) in changes)
            set(target, before);
        throw new JsonException("Something is missing in it, or has a senseless value.");
    }

    private static JsonSerializerOptions Options(params ReadOnlySpan<JsonConverter> converters)
    {
        var options = new JsonSerializerOptions
        {
            PropertyNamingPolicy = new MemberNaming(),
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutWhatIsWorkedOut, DropMissingRows } },
            Converters = { new ColourConverter(), new TextConverter(), new CurveConverter() },
        };
        foreach (var converter in converters)
            options.Converters.Add(converter);
        return options;
    }

    private static void LeaveOutWhatIsWorkedOut(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (type.Properties[i].Set is null)
                type.Properties.RemoveAt(i);
        }
    }

    /// <summary>Drops null rows from lists, so that a slip in a table doesn't stop the game.</summary>
    private static void DropMissingRows(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Enumerable || type.ElementType is not { IsClass: true } || !type.Type.IsAssignableTo(typeof(IList)))
            return;
        type.OnDeserialized = static read =>
        {
            var rows = (IList)read;
            for (var i = rows.IsFixedSize ? -1 : rows.Count - 1; i >= 0; i--)
            {
                if (rows[i] is null)
                    rows.RemoveAt(i);
            }
        };
    }

    private sealed class MemberNaming : JsonNamingPolicy
    {
        public override string ConvertName(string name) =>
            name == "ID" ? "m_id" : $"m_{char.ToLowerInvariant(name[0])}{name.AsSpan(1)}";
    }
}
