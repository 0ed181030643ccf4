using System.Reflection;
using CrumbClub.Core;

namespace CrumbClub;

/// <summary>The settings that this build of the game brings for its libraries.</summary>
internal static class ShippedAssets
{
    public static void Register()
    {
        Resources.Register(ProjectConfig.ASSET_NAME, ReadProject);
        Resources.Register(ConfigManager.ASSET_NAME, static () => new ConfigManager { AllConfigs = { NewLogSettings() } });
    }

    /// <summary>Leaves out the object pools' info messages, which only help their developers.</summary>
    private static LogConfigCollectionSO NewLogSettings() => new()
    {
        AllConfigs =
        {
            new ConsoleLogConfig(
                "SceneObjectPool", includeTimestamp: true, LogLevel.NoVerbose & ~LogLevel.Info, placeHolder: false),
        },
    };

    private static ProjectConfig ReadProject()
    {
        var assembly = Assembly.GetExecutingAssembly();
        var version = assembly.GetName().Version!;
        return new ProjectConfig
        {
            AppName = "Crumb Club",
            AppShortName = "CrumbClub",
            BuildVersion = version.ToString(3),
            BuildNumber = $"{version.Major * 10000 + version.Minor * 100 + version.Build}",
            BuildTime = assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(static fact => fact.Key == "BuildTime").Value!,
            BuildBundleIdentifier = "club.crumb.game",
        };
    }
}
