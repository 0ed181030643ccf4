namespace CrumbClub.Core;

/// <summary>The authored configurations of log categories.</summary>
public sealed class LogConfigCollectionSO
{
    public List<ConsoleLogConfig> AllConfigs { get; init; } = [];
}
