using CrumbClub.Game.Benchmarks;

CrowdBenchmark.Run();
