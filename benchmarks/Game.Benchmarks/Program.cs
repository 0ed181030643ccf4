using CrumbClub.Game.Benchmarks;

RulesBenchmark.Run();
CrowdBenchmark.Run();
