using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>Builds what many games note alike.</summary>
public static class AnalyticsHelper
{
    /// <summary>What the player plays on.</summary>
    public static AnalyticEvent UserInfoEvent(string? dunvelId)
    {
        var info = Analytics.Event("User Info", addCommonSegmentationParams: false)
            .Add("Timezone", TimeZoneInfo.Local.StandardName)
            .Add("Device", Parameters.DeviceName)
            .Add("FormFactor", Parameters.DeviceType)
            .Add("publisherID", Parameters.UDID);
        // A computer has none.
        if (Parameters.AdvertisingID is { Length: > 0 } advertisingId)
            info.Add("AdvertizingID", advertisingId);
        return string.IsNullOrEmpty(dunvelId) ? info : info.Add("DunvelID", dunvelId);
    }

    /// <summary>Adds how far the player has come, each part by its usual name.</summary>
    public static void SetAppSegmentationParams(
        AnalyticEvent e, int levelEnds, int levelStarts, int playerProgress, IConvertible worldProgress, IConvertible levelProgress,
        int totalIVIsCompleted) => e
        .AddInt("ov:LevelEnds", levelEnds)
        .AddInt("ov:LevelStarts", levelStarts)
        .AddInt("ov:PlayerProgress", playerProgress)
        .Add("ov:WorldProgress", worldProgress)
        .Add("ov:LevelProgress", levelProgress)
        .AddInt("ov:IVIsCompleted", totalIVIsCompleted);
}
