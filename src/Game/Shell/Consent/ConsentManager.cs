using CrumbClub.Core;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Would add the player's consent to every event; there is nothing to add yet.</summary>
public sealed class ConsentManager : Singleton<ConsentManager>, ICommonSegmentationProvider
{
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
    }
}
