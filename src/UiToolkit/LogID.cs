/*
 * Creates the log category once and keeps the number that log calls pass.
 */
using CrumbClub.Core;

namespace CrumbClub.UiToolkit;

/// <summary>The toolkit's log category.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int UI = ConsoleLog.CreateCategory("UI");
}
