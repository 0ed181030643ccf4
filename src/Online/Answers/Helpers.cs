using System.Globalization;
using System.Text;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Reads the fields of JSON objects, forgiving what is missing or of another type.</summary>
public static class Helpers
{
    public static readonly DateTime EpochTimeStamp = DateTime.UnixEpoch;

    private static readonly long s_firstSecond = (long)(DateTime.MinValue - EpochTimeStamp).TotalSeconds;
    private static readonly long s_lastSecond = (long)(DateTime.MaxValue - EpochTimeStamp).TotalSeconds - 1;

    private static readonly HashSet<Type> s_numericTypes =
        [typeof(double), typeof(long), typeof(float), typeof(int), typeof(short), typeof(byte)];

    /// <summary>
    /// A number of any kind, converted; halves go to the even neighbour. One too large for its new type is an
    /// <see cref="OverflowException"/>.
    /// </summary>
    public static bool TryGetNumericValue<T>(
        IReadOnlyDictionary<string, object?> dictionary, string key, T defaultValue, out T value)
    {
        value = defaultValue;
        if (!dictionary.TryGetValue(key, out var found) || found is null || !s_numericTypes.Contains(found.GetType()))
            return false;
        value = (T)Convert.ChangeType(found, typeof(T), CultureInfo.InvariantCulture);
        return true;
    }

    /// <summary>A value of exactly this kind, or any number for a number; null counts as missing.</summary>
    public static bool TryGetTypedValue<T>(
        IReadOnlyDictionary<string, object?> dictionary, string key, T defaultValue, out T value)
    {
        if (s_numericTypes.Contains(typeof(T)))
            return TryGetNumericValue(dictionary, key, defaultValue, out value);
        value = defaultValue;
        if (!dictionary.TryGetValue(key, out var found) || found is not T typed)
            return false;
        value = typed;
        return true;
    }

    /// <inheritdoc cref="TryGetTypedValue{T}(IReadOnlyDictionary{string, object?}, string, T, out T)"/>
    public static bool TryGetTypedValue<T>(IReadOnlyDictionary<string, object?> dictionary, string key, out T? value) =>
        TryGetTypedValue(dictionary, key, default, out value);

    /// <summary>Converts seconds since 1970. Values outside the range of <see cref="DateTime"/> are clamped to it.</summary>
    public static DateTime EpochTimeToUTCTime(long epochSeconds) =>
        EpochTimeStamp.AddSeconds(Math.Clamp(epochSeconds, s_firstSecond, s_lastSecond));

    public static string ListToString<T>(IReadOnlyList<T>? list)
    {
        if (list is null)
            return "";
        var text = new StringBuilder("[");
        for (var i = 0; i < list.Count; i++)
            text.Append(CultureInfo.InvariantCulture, $"{i}: {list[i]}, ");
        return text.Append(']').ToString();
    }

    /// <summary>Writes a JSON tree to the log, a line for each value.</summary>
    public static void LogResponse(object? data, int indentLevel, StringBuilder builder)
    {
        AppendTree(data, indentLevel, builder);
        Log.Info(LogID.DUNVEL, builder.ToString());
    }

    private static void AppendTree(object? data, int indentLevel, StringBuilder builder)
    {
        switch (data)
        {
            case Dictionary<string, object?> map:
                Line("{");
                foreach (var (key, value) in map)
                {
                    builder.Append('\t', indentLevel + 1).Append(key).Append(":\n");
                    AppendTree(value, indentLevel + 2, builder);
                }
                Line("}");
                break;
            case List<object?> list:
                foreach (var item in list)
                    AppendTree(item, indentLevel + 1, builder);
                break;
            default:
                Line(Convert.ToString(data, CultureInfo.InvariantCulture) ?? "");
                break;
        }

        void Line(string text) => builder.Append('\t', indentLevel).Append(text).Append('\n');
    }
}
