using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>
/// Where things stand in the world. Drawings are measured on the canvas, from its top; a unit of the world is a
/// hundred of the canvas's, and 0, 0 its middle while the camera rests.
/// </summary>
internal static class Places
{
    public const float UnitsPerPixel = 0.01f;

    /// <summary>Feet of the hired cats, by row.</summary>
    private static readonly float[] s_feet = [1070, 900, 738, 594];

    private static readonly float[] s_fourSeats = [104, 275, 800, 978];
    private static readonly float[] s_fiveSeats = [205, 355, 545, 705, 870];

    private const float c_furtherRows = 112;
    private const int c_rowsOfFour = 2;

    /// <summary>A point of the canvas, in the world.</summary>
    public static Vector2 At(float x, float y) =>
        new((x - Canvas.Width / 2) * UnitsPerPixel, (Canvas.Height / 2 - y) * UnitsPerPixel);

    public static float Feet(int row) =>
        row < s_feet.Length ? s_feet[row] : s_feet[^1] - c_furtherRows * (row - s_feet.Length + 1);

    /// <summary>The seat and its row for the cat of that number. The lowest rows leave room for the player's own cat.</summary>
    public static (Vector2 Place, int Row) Seat(int index)
    {
        var nearSeats = c_rowsOfFour * s_fourSeats.Length;
        var (seats, row, seat) = index < nearSeats
            ? (s_fourSeats, index / s_fourSeats.Length, index % s_fourSeats.Length)
            : (s_fiveSeats, c_rowsOfFour + (index - nearSeats) / s_fiveSeats.Length, (index - nearSeats) % s_fiveSeats.Length);
        return (At(seats[seat], Feet(row)), row);
    }
}
