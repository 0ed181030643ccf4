using System.Diagnostics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>What a game pays for its own club and the client that logs in there, the first time and later.</summary>
internal static class FirstStart
{
    public const string Argument = "start";

    private static readonly TimeSpan s_windowOpens = TimeSpan.FromMilliseconds(200);

    public static async Task RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("crumb-club-start-");
        Console.WriteLine("A club inside the game, from nothing until the player is logged in");
        foreach (var name in new[] { "first start", "later start" })
        {
            Console.Write($"  {name,-14}");
            using var process = HostProcess.Start(Argument, folder.FullName);
            await process.WaitForExitAsync();
        }
        folder.Delete(recursive: true);
    }

    public static void Measure(string folder)
    {
        // Only figures belong on the output.
        EngineLog.Output = static (channel, line) =>
        {
            if (channel == LogChannel.Error)
                Console.Error.WriteLine(line);
        };
        // A game has a stage and has read its own files by then.
        var clock = new SystemClock();
        using var stage = new Stage(clock, new Random(1));
        DefaultSave.Restart(folder);
        DefaultSave.Instance.Save();
        JSON.Deserialise(JSON.Serialise(RequestSignature.Sign([], [])));
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        stage.Step();

        using var process = Process.GetCurrentProcess();
        var (memory, work) = (process.WorkingSet64, process.TotalProcessorTime);
        var start = Stopwatch.GetTimestamp();
        using var club = new LocalClub(folder, clock);
        DunvelManager.Prepare();
        // The game opens its window meanwhile.
        Thread.Sleep(s_windowOpens);
        var opening = Stopwatch.GetTimestamp();
        var client = Open(club);
        var opened = Stopwatch.GetElapsedTime(opening);
        var asking = Stopwatch.GetTimestamp();
        var login = LogInAsync(client);
        var longest = Stopwatch.GetElapsedTime(asking);
        while (!login.IsCompleted)
        {
            Thread.Sleep(1);
            var frame = Stopwatch.GetTimestamp();
            stage.Step();
            longest = TimeSpan.FromTicks(Math.Max(longest.Ticks, Stopwatch.GetElapsedTime(frame).Ticks));
        }

        var passed = Stopwatch.GetElapsedTime(start);
        process.Refresh();
        Console.WriteLine(FormattableString.Invariant(
            $"{(login.IsCompletedSuccessfully ? "after" : "FAILED after")} {passed.TotalMilliseconds:0} ms; {opened.TotalMilliseconds:0} ms before the load screen, longest frame later {longest.TotalMilliseconds:0} ms (wanted: under 33 ms); {(process.TotalProcessorTime - work).TotalMilliseconds:0} ms of a processor, {(process.WorkingSet64 - memory) / 1048576.0:0.0} MB"));
    }

    private static DunvelManager Open(LocalClub club)
    {
        var host = new SceneObject("Club");
        host.SetActive(false);
        var client = host.Add<DunvelManager>();
        client.ConnectionConfig = new ConnectionConfig
        {
            AppKey = ClubOptions.DefaultAppKey,
            AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = club.AppSecret },
            ServerURL = LocalClub.Address,
            Transport = club,
        };
        host.SetActive(true);
        return client;
    }

    private static async Task LogInAsync(DunvelManager client)
    {
        await client.Connect();
        var users = client.GetService<UserService>()!;
        var method = (await users.CreateAnonymousUser()).User!.PrimaryAuthService!;
        if (!(await users.Login(method.Type!, method.Token!)).Success)
            throw new InvalidOperationException("Nobody was let in.");
    }
}
