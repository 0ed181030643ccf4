namespace CrumbClub.Core;

/// <summary>The data assets that the program ships, by name; each is made when first asked for.</summary>
public static class Resources
{
    private static readonly Dictionary<string, Lazy<object>> s_assets = [];

    /// <summary>Names an asset; a later one of the same name replaces it.</summary>
    public static void Register(string name, Func<object> load) => s_assets[name] = new Lazy<object>(load);

    /// <summary>The asset of that name, or null when there is none of that type.</summary>
    public static T? Load<T>(string name)
        where T : class => s_assets.TryGetValue(name, out var asset) ? asset.Value as T : null;
}
