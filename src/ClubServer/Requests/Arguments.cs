using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Reads what a request must hold, and refuses the request when it doesn't.</summary>
internal static class Arguments
{
    public static string Text(this JsonObject arguments, string key) => Limits.Check(Read<string>(arguments, key));

    public static long Number(this JsonObject arguments, string key) => Read<long>(arguments, key);

    public static JsonObject Object(this JsonObject arguments, string key) => Read<JsonObject>(arguments, key);

    public static List<object?> List(this JsonObject arguments, string key) => Read<List<object?>>(arguments, key);

    public static List<JsonObject> Objects(this JsonObject arguments, string key) =>
        arguments.List(key).ConvertAll(entry => entry as JsonObject ?? throw Refuse(key));

    public static string TextOr(this JsonObject arguments, string key, string otherwise) =>
        Limits.Check(ReadOr(arguments, key, otherwise));

    public static long NumberOr(this JsonObject arguments, string key, long otherwise) =>
        ReadOr(arguments, key, otherwise);

    public static bool Flag(this JsonObject arguments, string key) => ReadOr(arguments, key, false);

    private static T Read<T>(JsonObject arguments, string key) =>
        Helpers.TryGetTypedValue<T>(arguments, key, out var value) && value is not null
            ? value
            : throw Refuse(key);

    private static T ReadOr<T>(JsonObject arguments, string key, T otherwise)
    {
        Helpers.TryGetTypedValue(arguments, key, otherwise, out var value);
        return value;
    }

    private static ClubException Refuse(string key) => new(Error.Unknown, $"\"{key}\" is missing or of another kind.");
}
