using CrumbClub.Engine;
using CrumbClub.Play.Benchmarks;

// Started by its own program file rather than by dotnet, the child finds the library's name before these.
if (args is [.., StartBenchmark.Child, var folder])
{
    StartBenchmark.Start(folder);
    return;
}
EngineLog.Output = static (_, _) => { };
switch (args)
{
    case ["living" or "party"]:
        LivingBenchmark.Run(isParty: args[0] == "party");
        return;
    case [.., FrameBenchmark.Child]:
        FrameBenchmark.Walk();
        return;
    case ["frames"]:
        Environment.ExitCode = FrameBenchmark.Run();
        return;
    case ["evening"]:
        EveningBenchmark.Run();
        return;
    case ["wardrobe"]:
        WardrobeBenchmark.Run();
        return;
    case ["kitchen"]:
        KitchenBenchmark.Run();
        return;
    case ["rest"]:
        RestBenchmark.Run();
        return;
}
StartBenchmark.Run();
// Before anything else has been in this process's memory.
KitchenBenchmark.Run();
WardrobeBenchmark.Run();
RestBenchmark.Run();
