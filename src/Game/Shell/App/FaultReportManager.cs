using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

/// <summary>Writes down what went wrong on a player's machine, for whoever helps the player.</summary>
public static class FaultReportManager
{
    private const string c_fileName = "faults.txt";

    public static bool IsInitialized => true;

    /// <summary>Adds a fault that the game survived to the player's report file.</summary>
    public static void ReportFault(string text)
    {
        try
        {
            var line = FormattableString.Invariant($"{Stage.Current.Clock.UtcNow:u} {text.TrimEnd()}\n");
            File.AppendAllText(Path.Combine(SaveFolder.Path, c_fileName), line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning(LogID.GAME_CORE, "A fault could not be written down: {0}", e.Message);
        }
    }
}
