using CrumbClub.Core;

namespace CrumbClub.SaveStore;

public partial class KeyValueSave : IStoredValues
{
    int IStoredValues.GetInt(string key, int defaultValue) => GetUsable(key, () => GetInt(key, defaultValue), defaultValue);

    void IStoredValues.SetInt(string key, int value) => SetInt(key, value);

    string? IStoredValues.GetString(string key) => GetUsable(key, () => GetString(key), null);

    void IStoredValues.SetString(string key, string value) => SetString(key, value);

    /// <summary>
    /// Removes a value of the wrong type, as a damaged or foreign file may hold, so that the game can start nevertheless.
    /// </summary>
    private T GetUsable<T>(string key, Func<T> get, T defaultValue)
    {
        try
        {
            return get();
        }
        catch (KVSTypeException)
        {
            RemoveKey(key);
            return defaultValue;
        }
    }
}
