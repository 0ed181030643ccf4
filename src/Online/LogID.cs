using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>The client's log categories: what its services do, and each request.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int DUNVEL = ConsoleLog.CreateCategory("Dunvel", new Colour(0f, 1f, 0.5f));

    [LogCategory]
    public static readonly int SERVER_API = ConsoleLog.CreateCategory("SERVER_API");
}
