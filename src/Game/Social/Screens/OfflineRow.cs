/*
 * Draws a fixed notice, an icon and two localised lines on a two-layered panel, once in Build; it
 * reads no game state, so Refresh has nothing to do.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>Tells the player what has to wait while the club can't be reached.</summary>
internal sealed class OfflineRow : SocialRow
{
    private static readonly Colour s_paper = Colour.Html("#EFE6EF");
    private static readonly Colour s_lip = Colour.Html("#C9B9C9");

    public override void Refresh()
    {
    }

    protected override void Build()
    {
        // Added before the paper, which is 8 less high, so a strip of this colour shows below it.
        Kit.Piece(Body, 0, 0, RowWidth, 126, "portrait_back").Colour = s_lip;
        Kit.Piece(Body, 0, 0, RowWidth, 118, "portrait_back").Colour = s_paper;
        Kit.Icon(Body, 76, 60, 104, "icon_offline");
        Kit.Line(Body, 150, 54, 830, TextLook.Bold(36), "SocialOffline");
        Kit.Line(Body, 150, 96, 830, TextLook.Reading(29).Soft, "SocialOfflineDesc");
    }
}
