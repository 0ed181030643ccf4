namespace CrumbClub.Core;

/// <summary>Generates the random masks of obfuscated values. Each thread has its own generator.</summary>
internal static class ObsfucatedHelper
{
    [ThreadStatic]
    private static Random? s_random;

    private static Random Random => s_random ??= new(Environment.TickCount);

    public static int NextMask() => Random.Next();

    public static long NextWideMask()
    {
        var high = (long)Random.Next();
        return (high << 32) | (long)Random.Next();
    }
}
