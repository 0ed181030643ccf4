using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Applies the authored log configurations before anything else of its scene wakes.</summary>
[ExecutionOrder(ExecutionOrder.LogInitializer)]
public sealed class AutoConsoleLogInitializer : Component
{
    protected override void OnWake()
    {
        if (ConfigManager.Instance.GetConfig<LogConfigCollectionSO>() is not { } collection)
            return;
        foreach (var config in collection.AllConfigs)
            Log.CreateOrGetCategoryWithLogger<ConsoleLogger>(config);
    }
}
