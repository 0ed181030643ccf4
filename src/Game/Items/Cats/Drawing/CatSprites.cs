using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The pictures of one cat, from back to front. Cats that look alike get the same ones from the library.</summary>
internal sealed class CatSprites
{
    private readonly CatCut[] m_cuts = new CatCut[(int)CatPiece.Count];
    private readonly Sprite?[] m_eyes = new Sprite?[CatFace.s_eyes.Length];
    private readonly Sprite?[] m_mouths = new Sprite?[CatFace.s_mouths.Length];

    public ReadOnlySpan<CatCut> Cuts => m_cuts;

    /// <summary>Fetches everything anew but the face.</summary>
    public void Gather(ArtLibrary art, CatStyle style, List<WornItem> worn, float detail)
    {
        Array.Clear(m_cuts);
        Array.Clear(m_eyes);
        Array.Clear(m_mouths);
        m_cuts[(int)CatPiece.Shadow] = CatCut.Shadow(art.Get(CatPainter.Dot, CatPainter.Shadow, detail));
        var covered = CatCover.None;
        foreach (var (item, _) in worn)
            covered |= item.Cover;
        if (!covered.HasFlag(CatCover.Tail))
            Add(CatPiece.Tail, CatPart.Tail, CatPainter.Tail(style));
        if (!covered.HasFlag(CatCover.LeftEar))
            Add(CatPiece.EarL, CatPart.EarL, CatPainter.EarL(style));
        if (!covered.HasFlag(CatCover.RightEar))
            Add(CatPiece.EarR, CatPart.EarR, CatPainter.EarR(style));
        Add(CatPiece.Torso, CatPart.Body, CatPainter.Torso(style));
        Add(CatPiece.Feet, CatPart.Feet, CatPainter.Feet(style));
        Add(CatPiece.Head, CatPart.Head, CatPainter.Head(style));
        Add(CatPiece.ArmL, CatPart.HandL, CatPainter.ArmL(style));
        Add(CatPiece.ArmR, CatPart.HandR, CatPainter.ArmR(style));

        foreach (var (item, type) in worn)
        {
            Wear(item.Art, CatLocators.Get(item.LocatorPosition, type));
            foreach (var part in item.ItemVisualParts)
                Wear(part.Art, CatLocators.Get(part.LocatorPosition, type));
        }

        void Add(CatPiece piece, CatPart part, DrawingOptions options) =>
            m_cuts[(int)piece] = CatCut.Body(art.Get(CatPainter.Drawing, options, detail), part);

        void Wear(string name, in CatLocators locator) =>
            m_cuts[(int)locator.Piece] = CatCut.Worn(art.Get(name, null, detail), locator);
    }

    public void SetFace(ArtLibrary art, CatStyle style, int eyes, int mouth, float detail)
    {
        var eyeSprite = m_eyes[eyes] ??=
            art.Get(CatPainter.Drawing, CatPainter.Eyes(style, CatFace.s_eyes[eyes]), detail);
        var mouthSprite = m_mouths[mouth] ??=
            art.Get(CatPainter.Drawing, CatPainter.Mouth(style, CatFace.s_mouths[mouth]), detail);
        m_cuts[(int)CatPiece.Eyes] = CatCut.Body(eyeSprite, CatPart.Eyes);
        m_cuts[(int)CatPiece.Mouth] = CatCut.Body(mouthSprite, CatPart.Mouth);
        m_cuts[(int)CatPiece.Tears] = eyes == CatFace.Crying
            ? CatCut.Body(art.Get(CatPainter.Drawing, CatPainter.Tears(), detail), CatPart.Tears)
            : default;
    }
}
