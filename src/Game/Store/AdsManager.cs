namespace CrumbClub.Game.Store;

/// <summary>Rewarded breaks.</summary>
public sealed class AdsManager
{
    /// <summary>How a rewarded break ended.</summary>
    public enum ShowResult
    {
        Undertermined,
        Finished,
        Skipped,
        Failed,
    }
}
