/*
 * Registers the core categories, at the latest when one of the fields is first read, and keeps
 * their ids. The ids follow the order of registration at run time, so they must not be saved or
 * written as constants.
 */
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>The core library's log categories.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int CORE = ConsoleLog.CreateCategory("Core", new Colour(0f, 0.5f, 1f));

    [LogCategory]
    public static readonly int SCENE_OBJECT_POOL =
        ConsoleLog.CreateCategory("SceneObjectPool", new Colour(0.7173107f, 0.3820755f, 1f));

    [LogCategory]
    public static readonly int PLATFORM = ConsoleLog.CreateCategory("Platform", new Colour(0f, 0.4f, 1f));

    [LogCategory]
    public static readonly int KVS = ConsoleLog.CreateCategory("KVS");
}
