using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Stores analytics values in the save, so that they move to other computers with it.</summary>
public sealed class KVSAnalyticsStorage : AAnalyticsStorage
{
    public override void Flush()
    {
        var store = DefaultSave.Instance;
        foreach (var (key, value) in CachedValues)
        {
            switch (value)
            {
                case int number:
                    store.SetInt(key, number);
                    break;
                case float number:
                    store.SetFloat(key, number);
                    break;
                case double number:
                    store.SetDouble(key, number);
                    break;
                case string text:
                    store.SetString(key, text);
                    break;
            }
        }

        store.SaveSoon();
    }

    protected override IConvertible? LoadValue<T>(string key, T? defaultValue) where T : default => defaultValue switch
    {
        int number => DefaultSave.Instance.GetInt(key, number),
        float number => DefaultSave.Instance.GetFloat(key, number),
        double number => DefaultSave.Instance.GetDouble(key, number),
        _ when typeof(T) == typeof(string) => DefaultSave.Instance.GetString(key, defaultValue as string ?? ""),
        _ => defaultValue,
    };
}
