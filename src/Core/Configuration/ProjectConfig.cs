namespace CrumbClub.Core;

/// <summary>Who the application is and how it was built.</summary>
public sealed class ProjectConfig
{
    public const string ASSET_NAME = "ProjectConfig";

    private static ProjectConfig? s_instance;

    /// <summary>The shipped configuration, or an empty one when none was shipped.</summary>
    public static ProjectConfig Instance => s_instance ??= Resources.Load<ProjectConfig>(ASSET_NAME) ?? new ProjectConfig();

    public string AppName { get; init; } = "";

    public string AppShortName { get; init; } = "";

    public string BuildNumber { get; init; } = "";

    public string BuildTime { get; init; } = "";

    public string BuildVersion { get; init; } = "";

    public string BuildBundleIdentifier { get; init; } = "";

    public string ITunesApplicationIdentifier { get; init; } = "";

    public string GooglePlayProjectIdentifier { get; init; } = "";

    public List<object> Configs { get; init; } = [];

    /// <summary>The first entry of exactly this type.</summary>
    public object? GetConfig(Type type) => Configs.Find(config => config.GetType() == type);

    /// <summary>The first entry that is a <typeparamref name="T"/> or derives from it.</summary>
    public T? GetConfig<T>()
        where T : class => Configs.OfType<T>().FirstOrDefault();
}
