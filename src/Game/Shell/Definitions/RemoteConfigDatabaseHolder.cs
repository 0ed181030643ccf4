using System.Collections.Concurrent;

namespace CrumbClub.Game.Shell;

/// <summary>The tables that remote configuration may overwrite, by their keys.</summary>
public static class RemoteConfigDatabaseHolder
{
    private static readonly ConcurrentDictionary<string, (RemoteConfigDatabase Table, RemoteConfigDatabase Shipped)> s_databases = [];

    public static IEnumerable<string> Keys => s_databases.Keys;

    /// <summary>The latest table of a key counts.</summary>
    public static void Register(string key, RemoteConfigDatabase database) => s_databases[key] = (database, database.Copy());

    /// <summary>
    /// Overwrites what the text names in the table of that key; an unknown key does nothing. Throws, and changes nothing, if
    /// the game couldn't be played with the result.
    /// </summary>
    public static void UpdateDatabase(string key, string fromJson)
    {
        if (s_databases.TryGetValue(key, out var database))
            DefinitionJson.Overwrite(database.Table, fromJson, () => database.Table.IsSound(database.Shipped));
    }
}
