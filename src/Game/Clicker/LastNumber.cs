namespace CrumbClub.Game.Clicker;

/// <summary>Keeps amounts finite. After months of play they outgrow a double, and infinity can't be shown, paid or eaten up.</summary>
internal static class LastNumber
{
    /// <summary>Far enough below the largest double that later multipliers don't make it infinite.</summary>
    private const double c_lastPlate = 1e300;

    /// <summary>For outputs and prices.</summary>
    public static double Limit(double value) => Math.Min(value, double.MaxValue);

    /// <summary>For the size of a plate and the coins paid for it.</summary>
    public static double LimitPlate(double value) => Math.Min(value, c_lastPlate);
}
