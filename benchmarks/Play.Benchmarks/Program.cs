using CrumbClub.Engine;
using CrumbClub.Play.Benchmarks;

if (args is [StartBenchmark.Child, var folder])
{
    StartBenchmark.Start(folder);
    return;
}
EngineLog.Output = static (_, _) => { };
StartBenchmark.Run();
RestBenchmark.Run();
KitchenBenchmark.Run();
