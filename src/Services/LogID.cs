using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>The services' log categories.</summary>
[LogCategoryHolder]
internal static class LogID
{
    [LogCategory]
    public static readonly int AUDIO = ConsoleLog.CreateCategory("Audio");
}
