namespace CrumbClub.Core;

/// <summary>Draws the masks of scrambled values. Main thread only.</summary>
internal static class ObsfucatedHelper
{
    private static readonly Random s_random = new(Environment.TickCount);

    public static int NextMask() => s_random.Next();

    public static long NextWideMask()
    {
        var high = (long)s_random.Next();
        return (high << 32) | (long)s_random.Next();
    }
}
