using CrumbClub.Core;
using static CrumbClub.Services.ParameterIDs;

namespace CrumbClub.Services;

/// <summary>Builds events that are the same in every game.</summary>
public static class AnalyticsHelper
{
    /// <summary>Describes the player's device.</summary>
    public static AnalyticEvent UserInfoEvent(string? dunvelId)
    {
        var info = Analytics.Event(EventIDs.USER_INFO, addCommonSegmentationParams: false)
            .Add(TIMEZONE, TimeZoneInfo.Local.StandardName)
            .Add(DEVICE, Parameters.DeviceName)
            .Add(FORM_FACTOR, Parameters.DeviceType)
            .Add(PUBLISHER_ID, Parameters.UDID);
        // Desktop systems have no advertising id.
        if (Parameters.AdvertisingID is { Length: > 0 } advertisingId)
            info.Add(ADVERTIZING_ID, advertisingId);
        return string.IsNullOrEmpty(dunvelId) ? info : info.Add(DUNVEL_ID, dunvelId);
    }

    /// <summary>Adds how far the player has come, each part by its usual name.</summary>
    public static void SetAppSegmentationParams(
        AnalyticEvent e, int levelEnds, int levelStarts, int playerProgress, IConvertible worldProgress, IConvertible levelProgress,
        int totalIVIsCompleted) => e
        .AddInt(OverallIDs.OV_LEVEL_ENDS, levelEnds)
        .AddInt(OverallIDs.OV_LEVEL_STARTS, levelStarts)
        .AddInt(OverallIDs.OV_PLAYER_PROGRESS, playerProgress)
        .Add(OverallIDs.OV_WORLD_PROGRESS, worldProgress)
        .Add(OverallIDs.OV_LEVEL_PROGRESS, levelProgress)
        .AddInt(OverallIDs.OV_IVIS_COMPLETED, totalIVIsCompleted);
}
