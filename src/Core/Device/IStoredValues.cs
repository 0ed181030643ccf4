namespace CrumbClub.Core;

/// <summary>Keeps a few values from one run of the game to the next.</summary>
public interface IStoredValues
{
    int GetInt(string key, int defaultValue);

    void SetInt(string key, int value);

    string? GetString(string key);

    void SetString(string key, string value);
}
