/*
 * Builds a caption, a code card and its copy button once, then hands the card the player's current
 * code from the social manager on each refresh.
 */
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>The player's own code, to give away.</summary>
internal sealed class OwnCodeRow : SocialRow
{
    private CodeCard m_code = null!;

    public override void Refresh() => m_code.Show(SocialManager.Instance.Cards.OwnCode, "social");

    protected override void Build()
    {
        Kit.Line(Body, 32, 50, 700, TextLook.Reading(30).Soft, "MyCode");
        m_code = CodeCard.Add(Body, 32, 98, 730, 34);
        m_code.CopyButton = Kit.Button(Body, 796, 14, 204, 98, "Copy");
    }
}
