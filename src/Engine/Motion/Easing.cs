namespace CrumbClub.Engine;

/// <summary>Easing functions, from the share of the time to the share of the way; both run from 0 to 1.</summary>
public static class Easing
{
    private const float c_overshoot = 1.70158f;

    public static float Linear(float t) => t;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => 1 - (1 - t) * (1 - t);

    public static float OutCubic(float t) => 1 - MathF.Pow(1 - t, 3);

    public static float InOutSine(float t) => (1 - MathF.Cos(MathF.PI * t)) / 2;

    /// <summary>Swings a little past the end and settles.</summary>
    public static float OutBack(float t) =>
        1 + (c_overshoot + 1) * MathF.Pow(t - 1, 3) + c_overshoot * MathF.Pow(t - 1, 2);

    public static float OutBounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f
    };
}
