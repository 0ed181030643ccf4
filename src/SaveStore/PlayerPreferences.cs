using System.Text.Json;
using System.Text.Json.Serialization;
using CrumbClub.Core;

namespace CrumbClub.SaveStore;

/// <summary>Settings that belong to the player and not to a profile: another profile's save leaves them alone.</summary>
public static partial class PlayerPreferences
{
    private const string c_file = "preferences.json";

    // Like the save folder, they belong to the thread that runs the game.
    [ThreadStatic]
    private static Dictionary<string, string>? s_values;

    [ThreadStatic]
    private static string? s_folder;

    /// <summary>False while another program locks the file. It is then read again later, and not overwritten before that.</summary>
    [ThreadStatic]
    private static bool s_isRead;

    private static Dictionary<string, string> Values
    {
        get
        {
            if (s_values is null || s_folder != SaveFolder.Path)
                (s_folder, s_values, s_isRead) = (SaveFolder.Path, [], false);
            if (!s_isRead && Read(Path.Combine(s_folder, c_file)) is { } stored)
            {
                s_isRead = true;
                foreach (var (key, value) in stored)
                    s_values.TryAdd(key, value);
            }
            return s_values;
        }
    }

    /// <summary>The names of all that are set now.</summary>
    public static IReadOnlyList<string> Keys => [.. Values.Keys];

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string? GetString(string key) => Values.GetValueOrDefault(key);

    public static void SetString(string key, string value) => Values[key] = value;

    public static void Delete(string key) => Values.Remove(key);

    /// <summary>Writes all changes to the disk. When that fails they last until the game ends.</summary>
    public static void Save()
    {
        var text = JsonSerializer.Serialize(Values, PreferencesJson.Default.DictionaryStringString);
        if (!s_isRead)
            return;
        try
        {
            using var file = new AtomicSaveText(Path.Combine(s_folder!, c_file));
            file.StreamWriter.Write(text);
            file.Complete();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "The preferences can't be written: {0}", exception.Message);
        }
    }

    /// <summary>Drops what is in memory, as the end of the game does.</summary>
    internal static void Forget() => s_folder = null;

    /// <summary>What the file holds, or its backup if it is damaged or missing; null while another program holds one of them.</summary>
    private static Dictionary<string, string>? Read(string path)
    {
        foreach (var file in new[] { path, path + AAtomicSave.BACKUP })
        {
            try
            {
                if (File.Exists(file)
                    && JsonSerializer.Deserialize(File.ReadAllText(file), PreferencesJson.Default.DictionaryStringString) is { } stored)
                    return stored;
            }
            catch (Exception exception) when (exception is JsonException or UnauthorizedAccessException)
            {
                Log.Error(LogID.KVS, "{0} can't be read: {1}", Path.GetFileName(file), exception.Message);
            }
            catch (IOException exception)
            {
                Log.Error(LogID.KVS, "The preferences can't be read now: {0}", exception.Message);
                return null;
            }
        }

        return [];
    }

    [JsonSerializable(typeof(Dictionary<string, string>))]
    private sealed partial class PreferencesJson : JsonSerializerContext;
}
