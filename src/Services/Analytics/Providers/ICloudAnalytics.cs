namespace CrumbClub.Services;

/// <summary>A destination for events that takes numbers and texts separately.</summary>
public interface ICloudAnalytics
{
    void ResumeSession();

    void PauseSession();

    void RecordEvent(string name, Dictionary<string, double> metrics, Dictionary<string, string> attributes);
}
