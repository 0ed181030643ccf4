using CrumbClub.Core;

namespace CrumbClub.SaveStore;

public partial class KeyValueSave : IStoredValues
{
    int IStoredValues.GetInt(string key, int defaultValue) => GetInt(key, defaultValue);

    void IStoredValues.SetInt(string key, int value) => SetInt(key, value);

    string? IStoredValues.GetString(string key) => GetString(key);

    void IStoredValues.SetString(string key, string value) => SetString(key, value);
}
