using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>The log category of the club itself.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int CLUB = ConsoleLog.CreateCategory("Club");
}
