using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>The services' log categories.</summary>
[LogCategoryHolder]
internal static class LogID
{
    [LogCategory]
    public static readonly int AUDIO = ConsoleLog.CreateCategory("Audio");

    [LogCategory]
    public static readonly int CLOUD_SAVE = ConsoleLog.CreateCategory("CloudSave", new Colour(0f, 0.5f, 1f));

    [LogCategory]
    public static readonly int ANALYTICS = ConsoleLog.CreateCategory("Analytics");

    [LogCategory]
    public static readonly int NOTIFICATIONS = ConsoleLog.CreateCategory("Notifications");

    [LogCategory]
    public static readonly int CROSS_PROMO = ConsoleLog.CreateCategory("CrossPromo");
}
