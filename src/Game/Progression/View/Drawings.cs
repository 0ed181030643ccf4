using System.Numerics;

namespace CrumbClub.Game.Progression;

/// <summary>Measures and names of the food drawings.</summary>
internal static class Drawings
{
    public const float FoodDetail = 0.8f;

    /// <summary>In front of the cats.</summary>
    public const int FoodOrder = 50;

    /// <summary>The middle of the plate in a food's drawing, as a share of its size from the lower left.</summary>
    public static readonly Vector2 s_plate = new(0.5f, 0.05f);

    /// <summary>Tables name files; the art library goes by names without an ending.</summary>
    public static string Name(string file) => file.EndsWith(".svg", StringComparison.Ordinal) ? file[..^4] : file;
}
