using System.Numerics;

namespace CrumbClub.Game.Items;

/// <summary>Chooses how finely a cat is rasterised: in few steps, so that cats of about one size share their pictures.</summary>
internal static class CatDetail
{
    private const float c_step = 1.25f;
    private const float c_least = 0.2f;
    private const float c_most = 1.5f;

    /// <summary>Keeps the last value while it is near enough, so that a bouncing cat isn't rasterised again.</summary>
    public static float For(in Matrix3x2 sheetToCanvas, float last)
    {
        var needed = new Vector2(sheetToCanvas.M11, sheetToCanvas.M12).Length();
        if (last > 0 && needed <= last * 1.1f && needed > last / 1.6f)
            return last;
        var detail = c_least;
        while (detail < needed && detail < c_most)
            detail *= c_step;
        return detail;
    }
}
