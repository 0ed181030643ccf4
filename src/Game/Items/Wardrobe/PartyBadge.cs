using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>The shining badge of a piece that can only be won at parties.</summary>
internal static class PartyBadge
{
    public static SceneObject Add(SceneObject parent, float x, float y)
    {
        var back = Kit.Piece(parent, x, y, 250, 56, "badge_party");
        Kit.Picture(back.Object, 10, 2, 46, 46, "ui/gift_balloons");
        Kit.Label(back.Object, 56, 0, 180, 50, new TextLook(30, Colour.White), "PartyPiece");
        Kit.Shimmer(back);
        return back.Object;
    }
}
