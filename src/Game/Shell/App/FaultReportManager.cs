using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

/// <summary>Writes down what went wrong on a player's machine, for whoever helps the player.</summary>
public static class FaultReportManager
{
    private const string c_fileName = "faults.txt";
    private const int c_longestFile = 200_000;

    /// <summary>The player's name in reports; volatile, since a crash may be reported from any thread.</summary>
    private static volatile string s_player = "";

    public static bool IsInitialized => true;

    /// <summary>Has the reports name the player by the number in the club.</summary>
    public static void SetupDunvelId(long id)
    {
        if (id != 0)
            s_player = FormattableString.Invariant($" player {id}:");
    }

    /// <summary>Adds a fault that the game survived to the player's report file, unless its first line is there already.</summary>
    public static void ReportFault(string text) => Write(text, Stage.Current.Clock.UtcNow);

    /// <summary>Adds the fault that ends the game right now, on whatever thread.</summary>
    public static void ReportCrash(object sender, UnhandledExceptionEventArgs crash) =>
        Write($"The game ended: {crash.ExceptionObject}", TimeProvider.System.GetUtcNow().UtcDateTime);

    private static void Write(string text, DateTime time)
    {
        try
        {
            var path = Path.Combine(SaveFolder.Path, c_fileName);
            var known = File.Exists(path) ? File.ReadAllText(path) : "";
            text = text.ReplaceLineEndings("\n").TrimEnd();
            if (known.Contains($" {text.Split('\n')[0]}\n", StringComparison.Ordinal))
                return;
            var report = FormattableString.Invariant($"{time:u}{s_player} {text}\n");
            var mode = known.Length < c_longestFile ? FileMode.Append : FileMode.Create;
            using var file = new StreamWriter(SystemFiles.OpenPrivate(path, mode, FileAccess.Write, FileShare.Read));
            file.Write(report);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning(LogID.GAME_CORE, "A fault could not be written down: {0}", e.Message);
        }
    }
}
