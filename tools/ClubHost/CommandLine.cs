namespace CrumbClub.ClubHost;

/// <summary>What the host can be told when it is started.</summary>
internal static class CommandLine
{
    private static readonly (string Name, string Value, string Meaning)[] s_all =
    [
        ("--port", "NUMBER", "5080, unless given"),
        ("--data", "FOLDER", "what the club keeps, seen from where the command is typed; \"club\", unless given"),
        ("--listen", "ADDRESS", "0.0.0.0 lets other machines in; only this one, unless given"),
        ("--address", "URL", "where players find the club, if something stands in between"),
        ("--rate", "NUMBER", "requests a second for each sender; 50, unless given"),
        ("--oldest_game", "VERSION", "that may play here"),
        ("--update_address", "URL", "where older games get the newest; begins with https://"),
    ];

    public static string Usage =>
        $"""
         dotnet run --project tools/ClubHost -c Release -- --port 5080 --data FOLDER

         {string.Join('\n', s_all.Select(static option => $"  {option.Name + " " + option.Value,-25}{option.Meaning}"))}
         """;

    /// <summary>Throws if a word is no option, or one that lacks its value. The configuration would ignore it.</summary>
    public static void Check(string[] words)
    {
        for (var i = 0; i < words.Length; i++)
        {
            var (name, hasValue) = words[i].Split('=', 2) is [var before, _] ? (before, true) : (words[i], false);
            if (!Array.Exists(s_all, option => option.Name.Equals(name, StringComparison.OrdinalIgnoreCase)))
                throw new ArgumentException($"\"{name}\" is none of its options, which --help lists.");
            if (!hasValue && (++i == words.Length || words[i].StartsWith("--", StringComparison.Ordinal)))
                throw new ArgumentException($"{name} lacks its value.");
        }
    }
}
