/*
 * Draws a striped wall with rows of faded food pictures standing on boards at its right. Build
 * makes one area and adds its layers from back to front through Paint: paper, stripes, then each
 * row of treats and its board.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Store;

/// <summary>The papered wall of the shop, with shelves full of treats at the right.</summary>
internal static class ShopWall
{
    private const float c_stripe = 60;
    private const float c_shelfGap = 196;
    private const float c_treatSize = 112;

    private static readonly Colour s_paper = Colour.Html("#FFE6C6");
    private static readonly Colour s_stripe = Colour.Html("#FFDDB4");
    private static readonly Colour s_shelf = Colour.Html("#EDBB8C");
    private static readonly Colour s_faded = Colour.White with { A = 0.55f };

    private static readonly string[] s_treats =
        ["cupcake", "donut", "pretzel", "croissant", "macaron", "burger", "berry_tart", "ramen", "waffles", "sundae", "pizza_slice", "loaf"];

    public static SceneObject Build(SceneObject parent, float height, float firstShelf = 396)
    {
        var wall = Kit.Area(parent, 0, 0, Canvas.Width, height, "Wall");
        Kit.KeepFacing(wall);
        // What lies behind the wall can't be pressed through it.
        Paint(wall, 0, 0, Canvas.Width, height, s_paper).IsRaycastTarget = true;
        // A stripe of 60 begins every 120, so 0 to 60 is striped and 60 to 120 stays bare paper.
        for (var x = 0f; x < Canvas.Width; x += 2 * c_stripe)
            Paint(wall, x, 0, c_stripe, height, s_stripe);
        var treat = 0;
        // At a height of 900 the boards lie at 396, 592 and 788; the next, at 984, is left out.
        for (var y = firstShelf; y < height; y += c_shelfGap)
        {
            for (var x = 560f; x < Canvas.Width; x += 134)
            {
                // For the board at 396 a picture spans 292 to 404, so the board, painted
                // afterwards, hides its lowest 8. The index runs on from shelf to shelf and wraps
                // after the last name.
                Kit.Picture(wall, x, y - c_treatSize + 8, c_treatSize, c_treatSize, $"foods/{s_treats[treat++ % s_treats.Length]}_icon")
                    .Colour = s_faded;
            }

            Paint(wall, 536, y, Canvas.Width - 536, 18, s_shelf);
        }

        return wall;
    }

    private static Image Paint(SceneObject wall, float x, float y, float width, float height, Colour colour)
    {
        var paint = Kit.Area(wall, x, y, width, height, "Paint").Add<Image>();
        (paint.Colour, paint.IsRaycastTarget) = (colour, false);
        return paint;
    }
}
