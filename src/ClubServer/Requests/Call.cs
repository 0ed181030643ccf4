namespace CrumbClub.ClubServer;

/// <summary>A request that has proved who sent it, within a transaction of its own.</summary>
internal sealed class Call(ClubDatabase database, long now, JsonObject arguments)
{
    public ClubDatabase Database { get; } = database;

    /// <summary>Seconds since 1970.</summary>
    public long Now { get; } = now;

    /// <summary>Whoever the session belongs to; whatever the arguments claim, this is the sender.</summary>
    public long Player { get; init; }

    /// <summary>Where the sender found the club.</summary>
    public string Address { get; init; } = "";

    public JsonObject Arguments { get; } = arguments;

    public string Text(string key) => Arguments.Text(key);

    public long Number(string key) => Arguments.Number(key);

    public JsonObject Object(string key) => Arguments.Object(key);

    public List<object?> List(string key) => Arguments.List(key);
}
