using System.Diagnostics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>What a player waits for and pays in memory when a game opens its own club, the first time and later.</summary>
internal static class FirstStart
{
    public const string Argument = "start";

    public static async Task RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("crumb-club-start-");
        Console.WriteLine("A club inside the game, from nothing to its first answer");
        foreach (var name in new[] { "first start", "later start" })
        {
            Console.Write($"  {name,-20}");
            using var process = HostProcess.Start(Argument, folder.FullName);
            await process.WaitForExitAsync();
        }
        folder.Delete(recursive: true);
    }

    public static async Task MeasureAsync(string folder)
    {
        // A game has read its own files by then.
        JSON.Deserialise(JSON.Serialise(RequestSignature.Sign([], [])));
        using var own = Process.GetCurrentProcess();
        var memory = own.WorkingSet64;
        var start = Stopwatch.GetTimestamp();
        using var club = new LocalClub(folder, new SystemClock());
        var opened = Stopwatch.GetElapsedTime(start);
        using var client = new HttpClient(club);
        var answer = await new Caller(client, LocalClub.Address, club.AppSecret).AskAsync("/handshake", []);
        var answered = Stopwatch.GetElapsedTime(start);
        own.Refresh();
        Console.WriteLine(FormattableString.Invariant(
            $"{(answer is null ? "FAILED" : "answered")} after {answered.TotalMilliseconds:0} ms, of which {opened.TotalMilliseconds:0.0} on the calling thread; {(own.WorkingSet64 - memory) / 1048576.0:0.0} MB"));
    }
}
