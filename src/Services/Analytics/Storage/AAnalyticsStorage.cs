using System.Globalization;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Caches each value after its first read. All storages of a thread share the cache.</summary>
public abstract class AAnalyticsStorage : Component, IAnalyticsStorage
{
    [ThreadStatic]
    private static Dictionary<string, IConvertible?>? s_cachedValues;

    protected static Dictionary<string, IConvertible?> CachedValues => s_cachedValues ??= [];

    public int GetInt(string key, int defaultValue) => Convert.ToInt32(GetValue(key, defaultValue), CultureInfo.InvariantCulture);

    public float GetFloat(string key, float defaultValue) =>
        Convert.ToSingle(GetValue(key, defaultValue), CultureInfo.InvariantCulture);

    public double GetDouble(string key, double defaultValue) =>
        Convert.ToDouble(GetValue(key, defaultValue), CultureInfo.InvariantCulture);

    public string? GetString(string key, string? defaultValue) =>
        GetValue(key, defaultValue)?.ToString(CultureInfo.InvariantCulture);

    public void SetInt(string key, int value) => CachedValues[key] = value;

    public void SetFloat(string key, float value) => CachedValues[key] = value;

    public void SetDouble(string key, double value) => CachedValues[key] = value;

    public void SetString(string key, string value) => CachedValues[key] = value;

    public int IncrementInt(string key, int value)
    {
        var sum = GetInt(key, 0) + value;
        SetInt(key, sum);
        return sum;
    }

    public float IncrementFloat(string key, float value)
    {
        var sum = GetFloat(key, 0) + value;
        SetFloat(key, sum);
        return sum;
    }

    public double IncrementDouble(string key, double value)
    {
        var sum = GetDouble(key, 0) + value;
        SetDouble(key, sum);
        return sum;
    }

    public abstract void Flush();

    protected abstract IConvertible? LoadValue<T>(string key, T? defaultValue) where T : IConvertible;

    protected override void OnDestroy() => s_cachedValues = null;

    private IConvertible? GetValue<T>(string key, T? defaultValue) where T : IConvertible
    {
        if (!CachedValues.TryGetValue(key, out var value))
            CachedValues[key] = value = LoadValue(key, defaultValue);
        return value;
    }
}
