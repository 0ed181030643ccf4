using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A friend request, to accept or decline.</summary>
internal sealed class FriendRequestRow : SocialRow
{
    private static readonly Colour s_brown = Colour.Html("#8A3A12");

    private CatPortrait m_portrait = null!;
    private GameText m_name = null!;
    private UberButton m_no = null!;
    private UberButton m_yes = null!;
    private FriendRequest? m_request;

    public void Show(FriendRequest request, SocialScreen screen)
    {
        m_request = request;
        Show(screen);
    }

    public override void Refresh()
    {
        var cards = SocialManager.Instance.Cards;
        var from = m_request!.From;
        m_portrait.Show(cat => ClubCats.Dress(cat, cards.Of(from)), (int)(from % 5));
        m_name.Text = m_request.Name.Length > 0 ? m_request.Name : cards.NameOf(from);
        m_no.SetButtonState(Post.IsOpen ? ButtonState.Standard : ButtonState.Disabled);
        m_yes.SetButtonState(Post.IsOpen ? ButtonState.CTA : ButtonState.Disabled);
    }

    protected override void Build()
    {
        m_portrait = CatPortrait.Add(Body, 14, 11, 140);
        m_name = Kit.Line(Body, 176, 74, 390, TextLook.Bold(40));
        Kit.Line(Body, 176, 120, 390, TextLook.Reading(31) with { Colour = s_brown }, "FriendRequestDesc");
        m_no = Kit.Button(Body, 580, 22, 170, 120, "Decline");
        m_yes = Kit.Button(Body, 764, 22, 238, 120, "Accept", ButtonState.CTA);
        m_no.PrimaryText!.MaxSize = 36;
        m_yes.PrimaryText!.MaxSize = 37;
    }

    protected override void OnEnable()
    {
        m_no.OnButtonPressed += Decline;
        m_yes.OnButtonPressed += Accept;
    }

    protected override void OnDisable()
    {
        m_no.OnButtonPressed -= Decline;
        m_yes.OnButtonPressed -= Accept;
    }

    private void Decline() => Screen.Decline(m_request!);

    private void Accept() => Screen.Accept(m_request!);
}
