namespace CrumbClub.Services;

/// <summary>Smooth noise in two dimensions: near places have near values, from 0 to 1.</summary>
public static class PerlinNoise
{
    /// <summary>Largest absolute value of the noise before it is scaled.</summary>
    private const float c_reach = 0.7071f;

    public static float At(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (right, up) = (x - column, y - row);
        var (across, along) = (Fade(right), Fade(up));
        var lower = float.Lerp(Slope(column, row, right, up), Slope(column + 1, row, right - 1, up), across);
        var upper = float.Lerp(Slope(column, row + 1, right, up - 1), Slope(column + 1, row + 1, right - 1, up - 1), across);
        return Math.Clamp(0.5f + float.Lerp(lower, upper, along) / (2 * c_reach), 0, 1);
    }

    private static float Fade(float share) => share * share * share * (share * (share * 6 - 15) + 10);

    /// <summary>
    /// Dot product of the offset from a grid corner and the corner's gradient, whose direction is hashed from its position.
    /// </summary>
    private static float Slope(int column, int row, float x, float y)
    {
        var hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 13) * 0x297A2D39;
        var (sine, cosine) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return x * cosine + y * sine;
    }
}
