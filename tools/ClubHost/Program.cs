using CrumbClub.ClubHost;

await using var host = ClubApplication.Build(args);
await host.StartAsync();
Console.WriteLine($"The club is open at {string.Join(", ", host.Urls)}. Who knows the secret in {ClubApplication.FindSecret(host)} gets in.");
await host.WaitForShutdownAsync();
