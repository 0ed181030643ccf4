using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>The tables, as a list of numbered migrations that update a database of any earlier version.</summary>
internal static class Schema
{
    private static readonly FormattableString[][] s_versions =
    [
        [
            $"""
            CREATE TABLE players (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                alias TEXT NOT NULL DEFAULT '',
                salt BLOB NOT NULL,
                public_storage TEXT,
                public_state TEXT,
                private_version INTEGER NOT NULL DEFAULT 0,
                private_data TEXT)
            """,
            $"INSERT INTO sqlite_sequence (name, seq) VALUES ('players', {User.LastNeighbour})",
            $"""
            CREATE TABLE identities (
                type TEXT NOT NULL,
                token_hash BLOB NOT NULL,
                player INTEGER NOT NULL,
                is_primary INTEGER NOT NULL,
                PRIMARY KEY (type, token_hash)) WITHOUT ROWID
            """,
            $"CREATE INDEX identities_of_player ON identities (player)",
            $"""
            CREATE TABLE devices (
                type TEXT NOT NULL,
                identifier TEXT NOT NULL,
                player INTEGER NOT NULL,
                PRIMARY KEY (type, identifier, player)) WITHOUT ROWID
            """,
            $"""
            CREATE TABLE letters (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                player INTEGER NOT NULL,
                guid TEXT NOT NULL UNIQUE,
                type INTEGER NOT NULL,
                starts INTEGER NOT NULL,
                expires INTEGER NOT NULL,
                data TEXT NOT NULL,
                title TEXT,
                body TEXT,
                is_read INTEGER NOT NULL DEFAULT 0)
            """,
            $"CREATE INDEX letters_of_player ON letters (player, is_read, expires)",
            $"""
            CREATE TABLE scores (
                board TEXT NOT NULL,
                player INTEGER NOT NULL,
                score INTEGER NOT NULL,
                metadata TEXT,
                PRIMARY KEY (board, player)) WITHOUT ROWID
            """,
            $"CREATE INDEX scores_by_rank ON scores (board, score)",
            $"""
            CREATE TABLE votes (
                event INTEGER NOT NULL,
                player INTEGER NOT NULL,
                question TEXT NOT NULL,
                response INTEGER NOT NULL,
                PRIMARY KEY (event, player, question)) WITHOUT ROWID
            """,
            $"""
            CREATE TABLE rewards (
                guid TEXT PRIMARY KEY,
                player INTEGER NOT NULL,
                item TEXT NOT NULL,
                is_claimed INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID
            """,
            $"""
            CREATE TABLE blobs (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                player INTEGER NOT NULL,
                type TEXT NOT NULL)
            """,
            $"CREATE INDEX blobs_of_player ON blobs (player, type)",
            $"PRAGMA user_version = 1",
        ],
    ];

    /// <summary>Added outside the numbered versions, because older games can open a file with these, too.</summary>
    private static readonly FormattableString[] s_laterAdditions =
    [
        $"CREATE INDEX IF NOT EXISTS devices_of_player ON devices (player)",
        $"CREATE INDEX IF NOT EXISTS scores_of_player ON scores (player)",
        $"CREATE INDEX IF NOT EXISTS rewards_of_player ON rewards (player, is_claimed)",
        $"CREATE TABLE IF NOT EXISTS nonces (print BLOB PRIMARY KEY, time INTEGER NOT NULL) WITHOUT ROWID",
        $"CREATE INDEX IF NOT EXISTS nonces_by_time ON nonces (time)",
    ];

    public static bool IsMissing(ClubDatabase database) => VersionOf(database) == 0;

    public static void Update(ClubDatabase database)
    {
        if (VersionOf(database) < s_versions.Length)
            database.Transact(() => UpdateAll(database));
        if (VersionOf(database) > s_versions.Length)
            throw new NotSupportedException("The club's database was written by a newer game.");
        foreach (var addition in s_laterAdditions)
            database.Run(addition);
    }

    private static void UpdateAll(ClubDatabase database)
    {
        for (var version = VersionOf(database); version < s_versions.Length; version++)
            foreach (var statement in s_versions[version])
                database.Run(statement);
    }

    private static long VersionOf(ClubDatabase database) => database.Number($"PRAGMA user_version");
}
