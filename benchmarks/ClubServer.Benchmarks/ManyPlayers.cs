using System.Collections.Concurrent;
using System.Diagnostics;

namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>
/// A full club: every player asks at a steady pace, however long the answers take. Then the host is killed, and what it
/// had promised must be there.
/// </summary>
internal static class ManyPlayers
{
    private const int c_players = 200;
    private const int c_requestsASecond = 5;
    private const int c_seconds = 15;

    public static async Task RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("crumb-club-many-");
        using var client = new HttpClient();
        var times = new ConcurrentBag<double>();
        List<SimulatedPlayer> players;
        int lost;
        double busy;
        using (var host = await HostProcess.StartAsync(folder.FullName))
        {
            players = await JoinAsync(new Caller(client, host.Address, host.Secret));
            var before = host.ProcessorTime;
            await Task.WhenAll(players.Select((player, i) => PlayAsync(player, players[(i + 1) % c_players], i, times)));
            busy = (host.ProcessorTime - before).TotalSeconds / c_seconds;
            lost = (c_players * c_requestsASecond * c_seconds) - times.Count;
        }

        using (var host = await HostProcess.StartAsync(folder.FullName))
        {
            var caller = new Caller(client, host.Address, host.Secret);
            var forgotten = 0;
            for (var i = 0; i < c_players; i++)
                if (!await players[i].IsRememberedAsync(caller, lettersSent: players[(i + c_players - 1) % c_players].Letters))
                    forgotten++;
            Print([.. times.Order()], lost, forgotten, busy);
        }
        folder.Delete(recursive: true);
    }

    private static async Task<List<SimulatedPlayer>> JoinAsync(Caller caller)
    {
        var players = new List<SimulatedPlayer>();
        for (var i = 0; i < c_players; i++)
            players.Add(await SimulatedPlayer.JoinAsync(caller));
        return players;
    }

    /// <summary>Times count from the moment when a request was due, so that a slow answer delays no later question unseen.</summary>
    private static async Task PlayAsync(SimulatedPlayer player, SimulatedPlayer friend, int index, ConcurrentBag<double> times)
    {
        var rhythm = TimeSpan.FromSeconds(1.0 / c_requestsASecond);
        var start = Stopwatch.GetTimestamp();
        var asked = new List<Task>();
        for (var i = 0; i < c_requestsASecond * c_seconds; i++)
        {
            var due = rhythm * (i + ((double)index / c_players));
            if (due - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } wait)
                await Task.Delay(wait);
            asked.Add(AskAsync(i));
        }
        await Task.WhenAll(asked);

        async Task AskAsync(int turn)
        {
            var asking = Stopwatch.GetTimestamp();
            if (await player.AskAsync(turn, friend))
                times.Add(Stopwatch.GetElapsedTime(asking).TotalMilliseconds);
        }
    }

    private static void Print(double[] times, int lost, int forgotten, double busy)
    {
        Console.WriteLine($"{c_players} players, {c_requestsASecond} requests a second each, two of five change something");
        foreach (var share in new[] { 0.5, 0.9, 0.99, 1 })
            Console.WriteLine(FormattableString.Invariant(
                $"  {share * 100,3:0} % answered within {times[(int)((times.Length - 1) * share)],7:0.0} ms"));
        Console.WriteLine(FormattableString.Invariant($"  the host keeps {busy:0.0} processor cores busy"));
        Console.WriteLine($"  {times.Length} answers, {lost} lost; {forgotten} players missed something after the host was killed");
    }
}
