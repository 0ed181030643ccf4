using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>
/// Reads fields, converting between text and numbers. A missing field is an error, and so is text that is no number; a list
/// or an object where a number belongs is an <see cref="InvalidCastException"/>.
/// </summary>
internal static class ConvertedValues
{
    public static string ToText(this Dictionary<string, object?> tree, string key) => ToText(tree[key]);

    public static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public static int ToInt(this Dictionary<string, object?> tree, string key) => ToInt(tree[key]);

    public static int ToInt(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    public static bool ToBool(this Dictionary<string, object?> tree, string key) =>
        Convert.ToBoolean(tree[key], CultureInfo.InvariantCulture);

    public static DateTime ToDate(this Dictionary<string, object?> tree, string key) =>
        Convert.ToDateTime(tree[key], CultureInfo.InvariantCulture);

    public static int? ToIntIfPresent(this Dictionary<string, object?> tree, string key) =>
        tree.ContainsKey(key) ? tree.ToInt(key) : null;

    public static string? ToTextIfPresent(this Dictionary<string, object?> tree, string key) =>
        tree.ContainsKey(key) ? tree.ToText(key) : null;

    public static DateTime? ToDateIfPresent(this Dictionary<string, object?> tree, string key) =>
        tree.ContainsKey(key) ? tree.ToDate(key) : null;

    public static Dictionary<string, object?> RequiredObject(this Dictionary<string, object?> tree, string key) =>
        AsObject(tree[key]);

    public static Dictionary<string, object?> AsObject(object? value) =>
        value as Dictionary<string, object?> ?? throw new FormatException("The service answered without an object.");

    public static List<object?> RequiredList(this Dictionary<string, object?> tree, string key) =>
        tree[key] as List<object?> ?? throw new FormatException($"The service answered without a list of {key}.");

    /// <summary>Null for an answer that failed; one that succeeded must hold an object.</summary>
    public static Dictionary<string, object?>? RequiredJson(this IResponse<Error>? response) =>
        response is { IsSuccessful: true, MimeType: ResponseExtensions.JSON_TYPE } ? AsObject(response.ResponseData) : null;

    /// <summary>Reads a record; a field of an impossible kind is logged and gives none.</summary>
    public static T? ReadOrNone<T>(Func<T?> read)
        where T : class
    {
        try
        {
            return read();
        }
        catch (InvalidCastException exception)
        {
            Log.Error(LogID.DUNVEL, "{0}", exception.Message);
            return null;
        }
    }
}
