namespace CrumbClub.Services;

/// <summary>Adds to events what is known of the player at the time.</summary>
public interface ICommonSegmentationProvider
{
    void AttachCommonSegmentationParams(AnalyticEvent e);
}
