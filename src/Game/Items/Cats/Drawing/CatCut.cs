using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>A picture on the cat's sheet and the part it moves with. Here y runs up, and the sheet lies below 0.</summary>
internal readonly record struct CatCut(Sprite? Sprite, CatPart Part, Rect Area)
{
    private static readonly Vector2 s_shadow = new(420, 58);

    public static CatCut Shadow(Sprite sprite) => new(
        sprite, CatPart.Ground, new Rect(CatSkeleton.s_ground * new Vector2(1, -1) - s_shadow / 2, s_shadow));

    /// <summary>A piece of the cat itself: its picture covers the whole sheet.</summary>
    public static CatCut Body(Sprite sprite, CatPart part) =>
        new(sprite, part, new Rect(new Vector2(0, -CatSkeleton.s_sheet.Y), CatSkeleton.s_sheet));

    /// <summary>Something worn: the middle of its picture lies on the locator.</summary>
    public static CatCut Worn(Sprite sprite, in CatLocators locator) =>
        new(sprite, locator.Part, new Rect(locator.Point * new Vector2(1, -1) - sprite.Size / 2, sprite.Size));
}
