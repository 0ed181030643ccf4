/*
 * Creates the log category once, when the type is initialised, and keeps the number that the
 * localisation classes pass to Log.
 */
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Localisation;

/// <summary>The localisation library's log category.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int Localisation =
        ConsoleLog.CreateCategory("Localisation", new Colour(176 / 255f, 218 / 255f, 1f));
}
