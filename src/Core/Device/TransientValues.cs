/*
 * Backs the stored values with two dictionaries that last as long as the object, so a number and a
 * text may share a key without replacing each other.
 */
namespace CrumbClub.Core;

/// <summary>Keeps values in memory only, until a save store is open.</summary>
public sealed class TransientValues : IStoredValues
{
    private readonly Dictionary<string, int> m_numbers = [];
    private readonly Dictionary<string, string> m_texts = [];

    public int GetInt(string key, int defaultValue) => m_numbers.GetValueOrDefault(key, defaultValue);

    public void SetInt(string key, int value) => m_numbers[key] = value;

    public string? GetString(string key) => m_texts.GetValueOrDefault(key);

    public void SetString(string key, string value) => m_texts[key] = value;
}
