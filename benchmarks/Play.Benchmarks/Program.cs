using CrumbClub.Engine;
using CrumbClub.Play.Benchmarks;

if (args is [StartBenchmark.FirstFrame, var folder])
{
    StartBenchmark.ShowFirstFrame(folder);
    return;
}
EngineLog.Output = static (_, _) => { };
StartBenchmark.Run();
RestBenchmark.Run();
KitchenBenchmark.Run();
