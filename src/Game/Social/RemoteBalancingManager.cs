namespace CrumbClub.Game.Social;

/// <summary>Fetches numbers that were changed after the game came out. Until there is an online service there are none.</summary>
public static class RemoteBalancingManager
{
    /// <summary>The request has ended, one way or the other.</summary>
    public static bool Complete { get; private set; }

    public static void RequestRemoteConfig(long dunvelId) => Complete = true;

    public static void Abort() => Complete = true;
}
