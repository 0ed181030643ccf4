namespace CrumbClub.Core;

/// <summary>The libraries' settings, found by their type.</summary>
public sealed class ConfigManager
{
    public const string ASSET_NAME = "ConfigManagerData";

    private static ConfigManager? s_instance;

    /// <summary>The shipped registry, or an empty one when none was shipped.</summary>
    public static ConfigManager Instance => s_instance ??= Resources.Load<ConfigManager>(ASSET_NAME) ?? new ConfigManager();

    public List<object> AllConfigs { get; init; } = [];

    /// <summary>The first entry that is a <typeparamref name="T"/> or derives from it.</summary>
    public T? GetConfig<T>()
        where T : class => AllConfigs.OfType<T>().FirstOrDefault();

    /// <summary>Replaces every entry of exactly this type.</summary>
    public void SetConfig(object newConfig)
    {
        AllConfigs.RemoveAll(config => config.GetType() == newConfig.GetType());
        AllConfigs.Add(newConfig);
    }

    public void Clear() => AllConfigs.Clear();
}
