using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>
/// Keeps a copy of the player's private state, and of the ways to log in, in a platform's own storage. A platform says
/// where by deriving from it.
/// </summary>
public class CloudSaveService : OnlineService
{
    public const string ProfileKey = "__PROFILE";
    public const string UserStateKey = "key";
    public const string UserData = "data";
    public const string UserVersion = "version";
    public const string UserAuth = "auth";
    public const string UserAuthType = "type";
    public const string UserAuthID = "id";
    public const string UserAuthToken = "token";

    private PrivateUserStateService? m_stateService;
    private UserService? m_userService;

    /// <summary>Raised with a copy that differs from the one here.</summary>
    public event Action<Profile>? OnConflict;

    public enum ResolveChoice
    {
        Client,
        Server,
        Cloud,
    }

    public int Version { get; set; }

    public Profile? ConflictedProfile { get; private set; }

    public bool HasConflict => ConflictedProfile is not null;

    public static CloudSaveService CreateService() => new();

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        m_stateService = serviceManager.GetService<PrivateUserStateService>();
        m_userService = serviceManager.GetService<UserService>();
    }

    /// <summary>Writes the local state to the platform's storage.</summary>
    public void WriteToCloud()
    {
        if (m_stateService is not null)
            WriteToCloud(m_stateService.LocalDataKey, m_stateService.LocalData);
    }

    public void WriteToCloud(string userStateKey, Dictionary<string, object?> data)
    {
        var methods = m_userService?.CurrentUser?.AllAuthServices ?? [];
        WriteToCloud(JSON.Serialise(new Dictionary<string, object?>
        {
            [UserStateKey] = userStateKey,
            [UserVersion] = Version,
            [UserData] = data,
            [UserAuth] = methods.ConvertAll(object? (method) => new Dictionary<string, object?>
            {
                [UserAuthType] = method.Type,
                [UserAuthID] = method.ID,
                [UserAuthToken] = method.Token,
            }),
        }));
    }

    /// <summary>Resolves a conflict in favour of the cloud's copy, by writing it back unchanged.</summary>
    public void ResolveWithCloud()
    {
        if (ConflictedProfile is null)
        {
            Log.Warning(LogID.DUNVEL, "No conflicted profile");
            return;
        }
        WriteToCloud(ConflictedProfile.Key, ConflictedProfile.Data);
        ConflictedProfile = null;
    }

    /// <summary>Stores the copy in the platform's storage; does nothing unless overridden.</summary>
    protected virtual void WriteToCloud(string jsonData)
    {
    }

    /// <summary>Called before <see cref="OnConflict"/> is raised.</summary>
    protected virtual void OnCloudDataConflicted(Profile profile)
    {
    }

    /// <summary>For the platform to report a copy that differs; one that can't be read is ignored.</summary>
    protected void OnCloudDataConflicted(string key, string data)
    {
        if (key != ProfileKey
            || Read(data) is not { } tree
            || tree.Text(UserStateKey) is not { } stateKey
            || !Helpers.TryGetTypedValue<long>(tree, UserVersion, out var version)
            || tree.Object(UserData) is not { } state)
            return;
        ConflictedProfile = new Profile(stateKey, unchecked((int)version), state);
        OnCloudDataConflicted(ConflictedProfile);
        OnConflict?.Invoke(ConflictedProfile);
    }

    private static Dictionary<string, object?>? Read(string data)
    {
        try
        {
            return JSON.Deserialise(data) as Dictionary<string, object?>;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public sealed record Profile(string Key, int Version, Dictionary<string, object?> Data);
}
