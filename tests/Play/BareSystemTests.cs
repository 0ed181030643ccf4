using System.Diagnostics;

namespace CrumbClub.Play;

/// <summary>A small system has no data of languages and countries, and .NET is told there to do without.</summary>
public sealed class BareSystemTests
{
    [Fact]
    public void TheGameOpensAllTheSame()
    {
        var dotnet = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        var start = new ProcessStartInfo(dotnet, [typeof(BareSystemTests).Assembly.Location]) { RedirectStandardError = true };
        start.Environment["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1";
        using var game = Process.Start(start)!;
        var faults = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.True(game.ExitCode == 0, faults);
    }

    /// <summary>What the other process does: .NET looks for the data only once in its life.</summary>
    private static void Main()
    {
        var faults = new List<string>();
        using var game = new PlayedGame(complain: faults.Add);
        game.Become(PlayerState.Month);
        game.Speak("german");
        Assert.DoesNotContain(faults, static fault => !fault.Contains("Failed to get culture info", StringComparison.Ordinal));
    }
}
