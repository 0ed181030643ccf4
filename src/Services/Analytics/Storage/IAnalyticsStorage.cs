namespace CrumbClub.Services;

/// <summary>Keeps analytics values between runs. Changes are written to disk by <see cref="Flush"/>.</summary>
public interface IAnalyticsStorage
{
    int GetInt(string key, int defaultValue);

    float GetFloat(string key, float defaultValue);

    double GetDouble(string key, double defaultValue);

    string? GetString(string key, string? defaultValue);

    void SetInt(string key, int value);

    void SetFloat(string key, float value);

    void SetDouble(string key, double value);

    void SetString(string key, string value);

    int IncrementInt(string key, int value);

    float IncrementFloat(string key, float value);

    double IncrementDouble(string key, double value);

    void Flush();
}
