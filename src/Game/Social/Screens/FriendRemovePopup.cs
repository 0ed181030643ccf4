using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Asks for confirmation before a friend is removed.</summary>
internal sealed class FriendRemovePopup : NestedPopup
{
    private CatVisualSetupUI m_own = null!;
    private CatVisualSetupUI m_other = null!;
    private GameText m_question = null!;
    private UberButton m_goodbye = null!;
    private UberButton m_stay = null!;
    private long m_friend;

    public static FriendRemovePopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<FriendRemovePopup>(canvas, 80, 520, 920, 850, "FriendRemoveHeader");
        var view = MeadowPicture.Add(panel, 40, 92, 840, 400);
        popup.m_own = ScreenCats.Seat(view, 295, 380, 284 * ScreenCats.WidthOfHeight, CatClips.Crying);
        popup.m_other = ScreenCats.Seat(view, 590, 380, 284 * ScreenCats.WidthOfHeight, CatClips.Cheer);
        popup.m_question = Kit.Label(panel, 50, 510, 820, 130, TextLook.Bold(38));
        popup.m_goodbye = Kit.Button(panel, 40, 668, 408, 130, "FriendRemove");
        popup.m_stay = Kit.Button(panel, 472, 668, 408, 130, "FriendKeep", ButtonState.CTA);
        return popup;
    }

    public void Open(long friend)
    {
        m_friend = friend;
        OpenScreen();
    }

    protected override void RefreshPopupUI()
    {
        var cards = SocialManager.Instance.Cards;
        ClubCats.DressOwn(m_own);
        ClubCats.Dress(m_other, cards.Of(m_friend));
        LocalizationUtil.SetText(HeaderText, "FriendRemoveHeader", cards.NameOf(m_friend));
        LocalizationUtil.SetText(m_question, "FriendRemoveDesc", cards.NameOf(m_friend));
    }

    protected override void AddEvents()
    {
        m_goodbye.OnButtonPressed += Remove;
        m_stay.OnButtonPressed += CloseScreen;
    }

    protected override void RemoveEvents()
    {
        m_goodbye.OnButtonPressed -= Remove;
        m_stay.OnButtonPressed -= CloseScreen;
    }

    private void Remove()
    {
        CloseScreen();
        SocialManager.Instance.Remove(m_friend);
    }
}
