using CrumbClub.Core;

namespace CrumbClub.Online.Polls;

/// <summary>Reads a record of a poll. If any part is invalid, it is logged and the result is null.</summary>
internal static class PollRecord
{
    public static T? Read<T>(Dictionary<string, object?>? dataTree, Func<Dictionary<string, object?>, T> read, LogLevel level)
        where T : class
    {
        try
        {
            return read(dataTree ?? throw new FormatException("Data not given."));
        }
        catch (Exception exception)
        {
            Action<string> write = level == LogLevel.Verbose
                ? text => Log.Verbose(LogID.DUNVEL, text)
                : text => Log.Exception(LogID.DUNVEL, text);
            write(exception.ToString());
            write(JSON.Serialise(dataTree));
            return null;
        }
    }

    public static string Join<T>(List<T> items) => string.Join(", ", items.Select(item => ConvertedValues.ToText(item))).TrimEnd(',', ' ');
}
