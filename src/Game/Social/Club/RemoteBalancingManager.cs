using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.Services;

namespace CrumbClub.Game.Social;

/// <summary>
/// Fetches balancing changes that were made after the release. The club's resource for a table is called by the table's key
/// and holds its changes as "data", and perhaps the split test and group that they belong to. Offline, the last ones
/// fetched apply.
/// </summary>
public sealed class RemoteBalancingManager : SingletonInstance<RemoteBalancingManager>
{
    private const string c_settings = "game_settings";
    private const string c_data = "data";
    private const string c_testID = "testID";
    private const string c_testGroup = "testGroup";

    private RemoteConfigService m_service = null!;
    private string? m_testID;
    private string? m_testGroup;
    private bool m_isAborted;
    private bool m_isAnswered;

    /// <summary>Raised when the club's settings have come.</summary>
    public event Action? ConfigUpdated;

    /// <summary>The request has ended, one way or the other.</summary>
    public bool Complete => m_isAnswered || m_isAborted;

    /// <summary>The switches that may differ from player to player.</summary>
    public static SplitTestDatabase m_splitTestDatabase => App.DefinitionManager.GetSplitTestDatabase();

    /// <summary>One of the small settings that the club gives its games.</summary>
    public static string GetSetting(string key, string otherwise) =>
        Instance?.m_service.GetResource(c_settings)?.GetResourceValue(key, otherwise) ?? otherwise;

    /// <summary>A time that the club sets: no shorter than allowed and no longer than a day.</summary>
    public static double GetSeconds(string key, double otherwise, double shortest) =>
        double.TryParse(GetSetting(key, ""), CultureInfo.InvariantCulture, out var seconds) && double.IsFinite(seconds)
            ? Math.Clamp(seconds, shortest, TimeSpan.SecondsPerDay)
            : otherwise;

    /// <summary>Requests the changes from the club.</summary>
    public async void RequestRemoteConfig(string dunvelId)
    {
        (m_isAnswered, m_isAborted) = (false, false);
        Log.Info(LogID.GAME_REMOTE_BALANCING, "Requesting remote config for {0}", dunvelId);
        // Without a connection there is nothing to wait for.
        if (Get<DunvelManager>() is { IsReady: true })
            await m_service.RequestLatestConfig(forceGetAll: false);

        // After an abort, changes only apply from the next start on, so that no price changes during play.
        if (!m_isAborted)
            Apply();
        m_isAnswered = true;
        ConfigUpdated?.Invoke();
    }

    /// <summary>Stops waiting for the club and applies the changes stored before.</summary>
    public void Abort()
    {
        Log.Info(LogID.GAME_REMOTE_BALANCING, "Remote config request timed out, using the stored test versions");
        Apply();
        m_isAborted = true;
    }

    /// <summary>Tells which test the player is part of, if any.</summary>
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        if (!string.IsNullOrEmpty(m_testID))
            e.AddString(c_testID, m_testID).AddString(c_testGroup, m_testGroup);
    }

    protected override void OnWake() => m_service = Get<DunvelManager>()!.GetService<RemoteConfigService>()!;

    private void Apply()
    {
        (m_testID, m_testGroup) = (null, null);
        foreach (var key in RemoteConfigDatabaseHolder.Keys)
        {
            if (m_service.GetResource(key)?.ResourceData is not { } resource)
                continue;
            m_testID ??= resource.GetValueOrDefault(c_testID);
            m_testGroup ??= resource.GetValueOrDefault(c_testGroup);
            // For these groups the game's own values apply.
            if (resource.GetValueOrDefault(c_testGroup) is "default" or "no_test")
                continue;
            try
            {
                RemoteConfigDatabaseHolder.UpdateDatabase(key, resource.GetValueOrDefault(c_data, "{}"));
            }
            catch (Exception fault)
            {
                Log.Error(LogID.GAME_REMOTE_BALANCING, "The changes to {0} can't be read: {1}", key, fault.Message);
            }
        }
    }
}
