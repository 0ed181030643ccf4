namespace CrumbClub.Online;

/// <summary>Short ways into a JSON tree.</summary>
internal static class TreeExtensions
{
    public static Dictionary<string, object?>? Object(this Dictionary<string, object?> tree, string key) =>
        tree.GetValueOrDefault(key) as Dictionary<string, object?>;

    public static List<object?>? List(this Dictionary<string, object?> tree, string key) =>
        tree.GetValueOrDefault(key) as List<object?>;

    public static string? Text(this Dictionary<string, object?> tree, string key) => tree.GetValueOrDefault(key) as string;

    /// <summary>The objects in a list, without whatever else is in it; none when there is no list.</summary>
    public static IEnumerable<Dictionary<string, object?>> Objects(this Dictionary<string, object?> tree, string key) =>
        tree.List(key)?.OfType<Dictionary<string, object?>>() ?? [];

    /// <summary>The low 16 bits of a number, or null.</summary>
    public static short? LowShort(this Dictionary<string, object?> tree, string key) =>
        Helpers.TryGetTypedValue<long>(tree, key, out var value) ? unchecked((short)value) : null;
}
