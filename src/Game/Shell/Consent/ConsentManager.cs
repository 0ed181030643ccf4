using CrumbClub.Core;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>The place where the player's consent would be added to every event. Nothing here asks for any.</summary>
public sealed class ConsentManager : Singleton<ConsentManager>, ICommonSegmentationProvider
{
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
    }
}
