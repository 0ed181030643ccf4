using System.Globalization;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Stores analytics values in the preferences, so that loading another save doesn't change them.</summary>
public sealed class PlayerPrefsAnalyticsStorage : AAnalyticsStorage
{
    public override void Flush()
    {
        foreach (var (key, value) in CachedValues)
        {
            if (value is not null)
                PlayerPreferences.SetString(key, value.ToString(CultureInfo.InvariantCulture));
        }

        PlayerPreferences.Save();
    }

    protected override IConvertible? LoadValue<T>(string key, T? defaultValue) where T : default
    {
        if (PlayerPreferences.GetString(key) is not { } text)
            return defaultValue;
        if (typeof(T) == typeof(string))
            return text;
        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
