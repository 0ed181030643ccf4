using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>The player's account. Until there is an online service it is this machine's own, and always open.</summary>
public static class GameDunvelManager
{
    public static bool IsLoggedIn => true;

    /// <summary>The player's number there, 0 without one.</summary>
    public static long GetDunvelId() => DefaultSave.Instance.GetLong("LastDunvelId", 0);
}
