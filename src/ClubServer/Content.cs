using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>The initial content of every club, embedded in this assembly.</summary>
internal static class Content
{
    private const string c_config = "config/";

    public static JsonObject Object(string name) => (JsonObject)Read(name)!;

    public static List<JsonObject> Objects(string name) => [.. ((List<object?>)Read(name)!).Cast<JsonObject>()];

    /// <summary>The names of the settings that games ask for.</summary>
    public static IEnumerable<string> Settings => typeof(Content).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(c_config, StringComparison.Ordinal))
        .Select(name => name[c_config.Length..])
        .Order(StringComparer.Ordinal);

    public static JsonObject Setting(string name) => Object(c_config + name);

    private static object? Read(string name)
    {
        using var stream = typeof(Content).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"The club has no \"{name}\".");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return JSON.Deserialise(bytes);
    }
}
