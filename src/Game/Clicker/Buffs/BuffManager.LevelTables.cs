namespace CrumbClub.Game.Clicker;

// The steep curves: a factor for each of the first fifteen levels; later ones keep the last.
public sealed partial class BuffManager
{
    private static readonly double[] s_typeEValues =
    [
        2, 12, 72, 288, 1728, 6912, 41472, 165888, 995328, 3981312, 23887872, 95551488, 573308928, 2293235712,
        13759414272
    ];

    private static readonly double[] s_typeFValues =
        [5, 60, 4500, 950000, 1.5e9, 1e13, 6e17, 1e23, 1.5e29, 5.5e35, 1.5e43, 1.5e51, 1.5e60, 3e69, 5.5e79];

    private static readonly double[] s_typeGValues =
        [1.1, 1.6, 3.4, 7, 23, 54, 192, 460, 1654, 3968, 14282, 34276, 123391, 296137, 1066091];

    private static readonly double[] s_typeHValues =
        [1.5, 3, 8.5, 19.25, 67, 160, 574, 1376, 4951, 11881, 42769, 102644, 369516, 886837, 3192611];

    public static double GetTypeEValue(double level) => At(s_typeEValues, level);

    public static double GetTypeFValue(double level) => At(s_typeFValues, level);

    public static double GetTypeGValue(double level) => At(s_typeGValues, level);

    public static double GetTypeHValue(double level) => At(s_typeHValues, level);

    private static double At(double[] values, double level) =>
        values[(int)Math.Clamp(Math.Truncate(level) - 1, 0, values.Length - 1)];
}
