/*
 * Holds the sprites of one cat in an array with a slot for each CatPiece, whose order is the order
 * of drawing. Gather empties it and fills in shadow, body and clothes; SetFace then adds eyes,
 * mouth and tears, so it has to be called after each Gather. Requests lists drawings to rasterise
 * ahead of time. It shares Pieces with Gather, so both leave out the same covered parts.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The pictures of one cat, from back to front. Cats that look alike get the same ones from the library.</summary>
internal sealed class CatSprites
{
    private readonly CatCut[] m_cuts = new CatCut[(int)CatPiece.Count];
    /// <summary>
    /// Filled as faces are first used, and valid only for the style and detail of the last Gather.
    /// </summary>
    private readonly Sprite?[] m_eyes = new Sprite?[CatFace.s_eyes.Length];
    private readonly Sprite?[] m_mouths = new Sprite?[CatFace.s_mouths.Length];

    public ReadOnlySpan<CatCut> Cuts => m_cuts;

    /// <summary>Fetches everything anew but the face.</summary>
    public void Gather(ArtLibrary art, CatStyle style, List<WornItem> worn, float detail)
    {
        // The loops below write only the slots they have something for, so anything taken off or
        // newly covered would otherwise stay. Clearing the eyes' slot also lets the next SetFace
        // put its face in at once.
        Array.Clear(m_cuts);
        Array.Clear(m_eyes);
        Array.Clear(m_mouths);
        m_cuts[(int)CatPiece.Shadow] = CatCut.Shadow(art.Get(CatPainter.Dot, CatPainter.Shadow, detail));
        foreach (var (piece, part, options) in Pieces(style, worn))
            m_cuts[(int)piece] = CatCut.Body(art.Get(CatPainter.Drawing, options, detail), part);
        // Clothes come after the body: where a locator names a slot that is already filled, the
        // later cut replaces the earlier one.
        foreach (var (item, type) in worn)
        {
            Wear(item.Art, CatLocators.Get(item.LocatorPosition, type));
            // A part has its own position but is looked up under the item's type.
            foreach (var part in item.ItemVisualParts)
                Wear(part.Art, CatLocators.Get(part.LocatorPosition, type));
        }

        void Wear(string name, in CatLocators locator) =>
            m_cuts[(int)locator.Piece] = CatCut.Worn(art.Get(name, null, detail), locator);
    }

    /// <summary>False while a new face is still being drawn: then the last one stays.</summary>
    public bool SetFace(ArtLibrary art, CatStyle style, int eyes, int mouth, float detail)
    {
        // Once a sprite is kept, style and detail are no longer looked at; after a change of
        // either, Gather has to run first.
        var eyeSprite = m_eyes[eyes] ??=
            art.Get(CatPainter.Drawing, CatPainter.Eyes(style, CatFace.s_eyes[eyes]), detail);
        var mouthSprite = m_mouths[mouth] ??=
            art.Get(CatPainter.Drawing, CatPainter.Mouth(style, CatFace.s_mouths[mouth]), detail);
        var tears = eyes == CatFace.Crying ? art.Get(CatPainter.Drawing, CatPainter.Tears(), detail) : null;
        // The pattern also holds when there are no tears, so only tears that are still being drawn
        // hold the face back.
        var isAtHand = eyeSprite.IsAtHand & mouthSprite.IsAtHand & tears is not { IsAtHand: false };
        // With no face in place yet, an unfinished one is taken and the result is true. Otherwise
        // the caller has to ask again after false.
        if (!isAtHand && m_cuts[(int)CatPiece.Eyes].Sprite is not null)
            return false;
        // All three change together, so eyes and mouth never come from different faces, and tears
        // go when the crying ends.
        m_cuts[(int)CatPiece.Eyes] = CatCut.Body(eyeSprite, CatPart.Eyes);
        m_cuts[(int)CatPiece.Mouth] = CatCut.Body(mouthSprite, CatPart.Mouth);
        m_cuts[(int)CatPiece.Tears] = tears is null ? default : CatCut.Body(tears, CatPart.Tears);
        return true;
    }

    /// <summary>What a cat is drawn from, to have it rasterised before it is seen.</summary>
    public static IEnumerable<ArtRequest> Requests(CatStyle style, List<WornItem> worn, int eyes, int mouth, float detail)
    {
        foreach (var (_, _, options) in Pieces(style, worn))
            yield return new ArtRequest(CatPainter.Drawing, options, detail);
        yield return new ArtRequest(CatPainter.Drawing, CatPainter.Eyes(style, CatFace.s_eyes[eyes]), detail);
        yield return new ArtRequest(CatPainter.Drawing, CatPainter.Mouth(style, CatFace.s_mouths[mouth]), detail);
        // This runs as the caller enumerates, so changing the list of clothes midway makes the
        // enumeration throw.
        foreach (var (item, _) in worn)
        {
            yield return new ArtRequest(item.Art, null, detail);
            foreach (var part in item.ItemVisualParts)
                yield return new ArtRequest(part.Art, null, detail);
        }
    }

    /// <summary>The cat without its face, as far as its clothes let it be seen.</summary>
    private static IEnumerable<(CatPiece Piece, CatPart Part, DrawingOptions Options)> Pieces(
        CatStyle style, List<WornItem> worn)
    {
        // One item is enough to cover a part. A hat that hides both ears (1 | 2) and a dress that
        // hides the tail (4) give 7, which leaves torso, feet, head and arms.
        var covered = CatCover.None;
        foreach (var (item, _) in worn)
            covered |= item.Cover;
        if (!covered.HasFlag(CatCover.Tail))
            yield return (CatPiece.Tail, CatPart.Tail, CatPainter.Tail(style));
        if (!covered.HasFlag(CatCover.LeftEar))
            yield return (CatPiece.EarL, CatPart.EarL, CatPainter.EarL(style));
        if (!covered.HasFlag(CatCover.RightEar))
            yield return (CatPiece.EarR, CatPart.EarR, CatPainter.EarR(style));
        // The order here doesn't matter for drawing, as Gather files each piece under its
        // CatPiece.
        yield return (CatPiece.Torso, CatPart.Body, CatPainter.Torso(style));
        yield return (CatPiece.Feet, CatPart.Feet, CatPainter.Feet(style));
        yield return (CatPiece.Head, CatPart.Head, CatPainter.Head(style));
        yield return (CatPiece.ArmL, CatPart.HandL, CatPainter.ArmL(style));
        yield return (CatPiece.ArmR, CatPart.HandR, CatPainter.ArmR(style));
    }
}
