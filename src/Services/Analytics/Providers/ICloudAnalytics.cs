namespace CrumbClub.Services;

/// <summary>A place that keeps events, with numbers and texts apart.</summary>
public interface ICloudAnalytics
{
    void ResumeSession();

    void PauseSession();

    void RecordEvent(string name, Dictionary<string, double> metrics, Dictionary<string, string> attributes);
}
