using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>An analytics event: a name with attributes.</summary>
public sealed class AnalyticEvent(string name, bool includeCommonSegmentation)
{
    public string Name { get; set; } = name;

    public Dictionary<string, IConvertible?> Attributes { get; } = [];

    /// <summary>Whether the segmentation providers add their attributes when the event is sent.</summary>
    public bool IncludeCommonSegmentation { get; set; } = includeCommonSegmentation;

    /// <summary>Adds a text, unless it is empty.</summary>
    public AnalyticEvent AddString(string name, string? value)
    {
        if (string.IsNullOrEmpty(value))
            Log.Error(LogID.ANALYTICS, "{0} value was null - Ignoring", name);
        else
            Attributes[name] = value;
        return this;
    }

    public AnalyticEvent AddInt(string name, int value) => Add(name, value);

    public AnalyticEvent AddFloat(string name, float value) => Add(name, value);

    public AnalyticEvent AddDouble(string name, double value) => Add(name, value);

    /// <summary>Adds a value of its own type; an empty text is left out.</summary>
    public AnalyticEvent Add<T>(string name, T? value) where T : IConvertible
    {
        if (typeof(T) == typeof(string) && string.IsNullOrEmpty(value as string))
            Log.Error(LogID.ANALYTICS, "{0} value was null", name);
        else
            Attributes[name] = value;
        return this;
    }

    public void Send() => Analytics.Send(this);
}
