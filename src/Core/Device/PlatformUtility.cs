/*
 * Treats a set of platforms as bit flags, one bit for each, and answers questions about a set by
 * masking it. The active platform is fixed as PC.
 */
namespace CrumbClub.Core;

/// <summary>Sets of platforms, such as those that an offer is meant for.</summary>
public static class PlatformUtility
{
    private const Platform c_allPlatforms =
        Platform.Android | Platform.iOS | Platform.XBoxOne | Platform.PS4 | Platform.PC | Platform.Switch | Platform.tvOS;

    [Flags]
    public enum Platform
    {
        Unknown = 0,
        Android = 1,
        iOS = 2,
        XBoxOne = 4,
        PS4 = 8,
        PC = 16,
        Switch = 32,
        tvOS = 64,
        /// <summary>
        /// Has every bit set, so it contains each platform, including any added later.
        /// </summary>
        Everything = -1,
    }

    public static int TotalPlatformCount => 7;

    public static Platform GetActivePlatform() => Platform.PC;

    public static bool IsValidForActivePlatform(Platform target) => (target & GetActivePlatform()) != 0;

    /// <summary>
    /// The mask drops bits that belong to no platform, so Everything and the seven flags combined
    /// both pass.
    /// </summary>
    public static bool IsAllPlatform(Platform target) => (target & c_allPlatforms) == c_allPlatforms;

    public static bool IsNoPlatform(Platform target) => (target & c_allPlatforms) == 0;

    /// <summary>The names of the set's platforms, as in "Android, PC".</summary>
    public static string ToString(Platform target)
    {
        if (target == Platform.Unknown)
            return nameof(Platform.Unknown);
        using var scope = new SharedStringBuilderScope();
        // Relies on the flags being the lowest seven bits without a gap: 17 has bits 0 and 4 and
        // gives "Android, PC".
        for (var i = 0; i < TotalPlatformCount; i++)
        {
            var platform = (Platform)(1 << i);
            if ((target & platform) == 0)
                continue;
            if (scope.Builder.Length > 0)
                scope.Builder.Append(", ");
            scope.Builder.Append(platform.ToString());
        }
        return scope.ToString();
    }
}
