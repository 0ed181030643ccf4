using CrumbClub.ClubHost;

await using var host = ClubApplication.Build(args);
await host.StartAsync();
Console.WriteLine($"The club is open at {string.Join(", ", host.Urls)}. Who knows the secret in {ClubApplication.SecretFile} gets in.");
await host.WaitForShutdownAsync();
