using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Holds the cloud save platform, and the factory that connects it with the game.</summary>
public sealed class CloudSaveManager : Component
{
    [ThreadStatic]
    private static CloudSaveManager? s_instance;

    private ICloudSaveFactory? m_factory;
    private ICloudSavePlatform? m_platform;

    public static CloudSaveManager Instance => s_instance ?? throw new InvalidOperationException(
        "CloudSaveManager: Not initialized. Please call CloudSaveManager.InitialiseInstance first.");

    public static bool HasInstance => s_instance is not null;

    public static ICloudSaveFactory Factory => Instance.m_factory!;

    public static ICloudSavePlatform Platform => Instance.m_platform!;

    /// <summary>Begins to keep saved games in the player's cloud folder.</summary>
    public static void InitialiseInstance(ICloudSaveFactory factory) => InitialiseInstance<DesktopCloudSavePlatform>(factory);

    /// <summary>Starts cloud saving on the given platform.</summary>
    public static void InitialiseInstance<T>(ICloudSaveFactory factory) where T : Component, ICloudSavePlatform, new()
    {
        if (s_instance is not null)
        {
            throw new InvalidOperationException(
                "CloudSaveManager: Already Initialized. Don't call CloudSaveManager.InitialiseInstance twice.");
        }

        s_instance = new SceneObject("CloudSaveManager").Add<CloudSaveManager>();
        s_instance.m_factory = factory;
        s_instance.m_platform = s_instance.Object.Add<T>();
        s_instance.m_platform.Initialise();
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(s_instance, this))
            s_instance = null;
    }
}
