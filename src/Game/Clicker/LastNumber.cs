namespace CrumbClub.Game.Clicker;

/// <summary>Keeps amounts finite. After months of play they outgrow a double, and infinity can't be shown, paid or eaten up.</summary>
internal static class LastNumber
{
    /// <summary>Leaves room for all that may multiply it.</summary>
    private const double c_lastPlate = 1e300;

    /// <summary>For what cats eat and cost.</summary>
    public static double Limit(double value) => Math.Min(value, double.MaxValue);

    /// <summary>For what lies on the plate and is paid for it.</summary>
    public static double LimitPlate(double value) => Math.Min(value, c_lastPlate);
}
