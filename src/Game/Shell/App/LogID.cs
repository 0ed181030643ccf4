using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>The game's log categories.</summary>
[LogCategoryHolder]
public static class LogID
{
    [LogCategory]
    public static readonly int GAME_ANALYTICS = ConsoleLog.CreateCategory("GameAnalytics", new Colour(1f, 0.86f, 0.61f));

    [LogCategory]
    public static readonly int GAME_CORE = ConsoleLog.CreateCategory("GameCore", new Colour(1f, 0.65f, 0.57f));

    [LogCategory]
    public static readonly int GAME_INBOX = ConsoleLog.CreateCategory("GameInbox", new Colour(0.7f, 1f, 0.79f));

    [LogCategory]
    public static readonly int GAME_IAP = ConsoleLog.CreateCategory("GameIap", new Colour(1f, 0.56f, 0.8f));

    [LogCategory]
    public static readonly int PURCHASE_FLOW = ConsoleLog.CreateCategory("PurchaseFlow");

    [LogCategory]
    public static readonly int STORE = ConsoleLog.CreateCategory("Store");

    [LogCategory]
    public static readonly int IAP_MANAGER = ConsoleLog.CreateCategory("IAPManager");

    [LogCategory]
    public static readonly int GAME_FRONTEND = ConsoleLog.CreateCategory("GameFrontend", new Colour(0.72f, 0.89f, 1f));

    [LogCategory]
    public static readonly int GAME_REMOTE_BALANCING =
        ConsoleLog.CreateCategory("GameRemoteBalancing", new Colour(1f, 0.7f, 0.71f));

    [LogCategory]
    public static readonly int GAME_SUBSCRIPTION = ConsoleLog.CreateCategory("GameSub", new Colour(0.4f, 0.59f, 0.45f));

    [LogCategory]
    public static readonly int SOCIAL = ConsoleLog.CreateCategory("Social", new Colour(0.4f, 0.59f, 0.45f));
}
