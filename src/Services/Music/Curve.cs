namespace CrumbClub.Services;

/// <summary>A value over time, written as one number or as seconds and value in turn.</summary>
internal static class Curve
{
    public static float At(float[] points, float time)
    {
        for (var i = 2; i < points.Length; i += 2)
        {
            if (time < points[i])
                return points[i - 1] + (points[i + 1] - points[i - 1]) * (time - points[i - 2]) / (points[i] - points[i - 2]);
        }
        return points.Length == 0 ? 0 : points[^1];
    }
}
