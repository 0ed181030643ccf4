using System.Text.Json;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.CatStudio;

/// <summary>Writes looks, pieces and icons as the lines of their tables in content/data.</summary>
internal static class TableLine
{
    public static string Of(object row)
    {
        using var json = JsonDocument.Parse(DefinitionJson.Write(row));
        return $"  {Write("", json.RootElement)}";
    }

    private static string Write(string name, JsonElement value) => value.ValueKind switch
    {
        // What a piece hides is only named where it hides something.
        JsonValueKind.Object => $"{{{string.Join(", ", value.EnumerateObject()
            .Where(static member => member.Value.ValueKind != JsonValueKind.False)
            .Select(static member => $"\"{member.Name}\": {Write(member.Name, member.Value)}"))}}}",
        JsonValueKind.Array => $"[{string.Join(", ", value.EnumerateArray().Select(static entry => Write("", entry)))}]",
        JsonValueKind.Number when name == "m_itemType" => $"\"{(ItemType)value.GetInt32()}\"",
        JsonValueKind.Number when name == "m_size" && !value.GetRawText().Contains('.') => $"{value.GetRawText()}.0",
        _ => value.GetRawText()
    };
}
