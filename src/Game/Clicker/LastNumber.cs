namespace CrumbClub.Game.Clicker;

/// <summary>
/// After months in the club numbers end. What would come after the last one stays there, so that it can be shown, paid and
/// eaten up.
/// </summary>
internal static class LastNumber
{
    /// <summary>Leaves room for all that may multiply it.</summary>
    private const double c_lastPlate = 1e300;

    /// <summary>For what cats eat and cost.</summary>
    public static double Limit(double value) => Math.Min(value, double.MaxValue);

    /// <summary>For what lies on the plate and is paid for it.</summary>
    public static double LimitPlate(double value) => Math.Min(value, c_lastPlate);
}
