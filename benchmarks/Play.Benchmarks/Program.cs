using CrumbClub.Engine;
using CrumbClub.Play.Benchmarks;

// Started by its own program file rather than by dotnet, the child finds the library's name before these.
if (args is [.., StartBenchmark.Child, var folder])
{
    StartBenchmark.Start(folder);
    return;
}
EngineLog.Output = static (_, _) => { };
if (args is ["living" or "party"])
{
    LivingBenchmark.Run(isParty: args[0] == "party");
    return;
}
if (args is [.., FrameBenchmark.Child])
{
    FrameBenchmark.Walk();
    return;
}
if (args is ["frames"])
{
    Environment.ExitCode = FrameBenchmark.Run();
    return;
}
if (args is ["evening"])
{
    EveningBenchmark.Run();
    return;
}
if (args is ["wardrobe"])
{
    WardrobeBenchmark.Run();
    return;
}
if (args is ["kitchen"])
{
    KitchenBenchmark.Run();
    return;
}
StartBenchmark.Run();
// Before anything else has been in this process's memory.
KitchenBenchmark.Run();
RestBenchmark.Run();
WardrobeBenchmark.Run();
