using System.Text.Json;
using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>A folder of string tables: one JSON object of keys and texts for each language.</summary>
public sealed class StringTableFolder(string path)
{
    /// <summary>The table of that name, or null when the folder has none that can be read.</summary>
    public StringTableData? Load(string name)
    {
        try
        {
            return ReadTable(name);
        }
        catch (Exception exception)
            when (exception is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.Localisation, "The texts of \"{0}\" can't be read: {1}", name, exception.Message);
            return null;
        }
    }

    internal JsonDocument? Read(string name)
    {
        var file = Path.Combine(path, name + ".json");
        return File.Exists(file) ? JsonDocument.Parse(File.ReadAllBytes(file)) : null;
    }

    private StringTableData? ReadTable(string name)
    {
        using var document = Read(name);
        if (document == null)
            return null;
        var table = new StringTableData();
        foreach (var text in document.RootElement.EnumerateObject())
            table.Strings.Add(new StringTableEntry(text.Name, text.Value.GetString()!));
        return table;
    }
}
