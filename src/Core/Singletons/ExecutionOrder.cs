namespace CrumbClub.Core;

/// <summary>Places in the order in which components wake; ordinary ones have 0.</summary>
public static class ExecutionOrder
{
    public const int Min = -32000;
    public const int LogInitializer = -31999;
    public const int Singleton = -31998;
    public const int Max = 32000;
}
