using System.Text.Json;
using System.Text.Json.Serialization;
using CrumbClub.Core;

namespace CrumbClub.SaveStore;

/// <summary>Settings that belong to the player and not to a profile: another profile's save leaves them alone.</summary>
public static partial class PlayerPreferences
{
    private const string c_file = "preferences.json";

    private static Dictionary<string, string> s_values = [];
    private static string? s_folder;

    private static Dictionary<string, string> Values
    {
        get
        {
            if (s_folder != SaveFolder.Path)
            {
                s_folder = SaveFolder.Path;
                s_values = Read(Path.Combine(s_folder, c_file));
            }
            return s_values;
        }
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string? GetString(string key) => Values.GetValueOrDefault(key);

    public static void SetString(string key, string value) => Values[key] = value;

    public static void Delete(string key) => Values.Remove(key);

    /// <summary>Writes all changes to the disk.</summary>
    public static void Save()
    {
        var values = Values;
        using var file = new AtomicSaveBinary(Path.Combine(s_folder!, c_file));
        JsonSerializer.Serialize(file.BinaryStream, values, PreferencesJson.Default.DictionaryStringString);
        file.Complete();
    }

    private static Dictionary<string, string> Read(string path)
    {
        try
        {
            if (File.Exists(path))
                return JsonSerializer.Deserialize(File.ReadAllBytes(path), PreferencesJson.Default.DictionaryStringString) ?? [];
        }
        catch (JsonException exception)
        {
            Log.Error(LogID.KVS, "The preferences can't be read and start afresh: {0}", exception.Message);
        }
        return [];
    }

    [JsonSerializable(typeof(Dictionary<string, string>))]
    private sealed partial class PreferencesJson : JsonSerializerContext;
}
