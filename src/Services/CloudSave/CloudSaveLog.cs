using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Logs what cloud saving does, with the seconds since the game started.</summary>
public static class CloudSaveLog
{
    public static void Log(string message, params ReadOnlySpan<object?> arguments) => Core.Log.Info(
        LogID.CLOUD_SAVE, "[CLOUD]: {0:F4} - {1}", Stage.Current.Time.RealNow,
        arguments.IsEmpty ? message : StringUtils.Format(message, arguments));
}
