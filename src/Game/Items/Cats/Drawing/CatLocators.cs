/*
 * Maps an item type and an index to the piece worn, the cat part it moves with and its point on
 * the sheet. Points count y downwards; CatCut.Worn negates it, so (300, 132) becomes (300, -132),
 * and centres the picture there.
 */
using System.Numerics;

namespace CrumbClub.Game.Items;

/// <summary>Where worn things are attached. The points are those marked in the cat drawing.</summary>
internal readonly record struct CatLocators(CatPiece Piece, CatPart Part, Vector2 Point)
{
    private static readonly CatLocators[] s_hat =
    [
        new(CatPiece.Hat, CatPart.Head, new(300, 132)),
        new(CatPiece.Hat, CatPart.Head, new(300, 214))
    ];

    private static readonly CatLocators[] s_glasses = [new(CatPiece.Glasses, CatPart.Head, new(300, 312))];

    private static readonly CatLocators[] s_top =
    [
        new(CatPiece.Top, CatPart.Body, new(300, 520)),
        new(CatPiece.SleeveL, CatPart.HandL, new(206, 536)),
        new(CatPiece.SleeveR, CatPart.HandR, new(394, 536)),
        new(CatPiece.Behind, CatPart.Body, new(300, 560))
    ];

    private static readonly CatLocators[] s_spoon = [new(CatPiece.Spoon, CatPart.Spoon, new(388, 556))];

    private static readonly CatLocators[] s_other = [new(CatPiece.Aura, CatPart.Root, new(300, 400))];

    /// <summary>
    /// The index is a position in the type's array, so entry order matters: 0 to 1 for Type1, 0 to
    /// 3 for Type3, only 0 otherwise. Anything beyond throws.
    /// </summary>
    public static CatLocators Get(int index, ItemType type) => (type switch
    {
        ItemType.Type1 => s_hat,
        ItemType.Type2 => s_glasses,
        ItemType.Type3 => s_top,
        ItemType.Type4 => s_spoon,
        _ => s_other
    })[index];
}
