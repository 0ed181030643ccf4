using CrumbClub.Core.Benchmarks;

JsonBenchmark.Run();
PoolBenchmark.Run();
