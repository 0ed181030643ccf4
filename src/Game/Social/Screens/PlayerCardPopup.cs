/*
 * Shows the card of the player or of a friend in a popup that Create builds once and
 * RefreshPopupUI fills. Open stores the friend's ID before it opens the screen, because the
 * refresh reads m_friend to choose between the two versions, with null for the player's own. The
 * own card lets the name be changed, offers the cat creator in the main mode and adds a text about
 * bites; a friend's card shows hearts instead. A changed alias refreshes the card while the events
 * are attached.
 */
using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Who somebody is: the cat, the name, how far it has come, and the code to pass on.</summary>
internal sealed class PlayerCardPopup : NestedPopup
{
    private const float c_height = 1150;

    /// <summary>Height of the text about bites, which only the player's own card has.</summary>
    private const float c_ruleHeight = 84;

    private static readonly Colour s_heart = Colour.Html("#FF5C84");

    private SceneObject m_panel = null!;
    private CatVisualSetupUI m_cat = null!;
    private SceneObject m_hearts = null!;
    private UberButton m_name = null!;
    private UberButton m_looks = null!;
    private GameText m_nameText = null!;
    private GameText m_trophies = null!;
    private GameText m_number = null!;
    private GameText m_codeHeader = null!;
    private CodeCard m_code = null!;
    private GameText m_biteRule = null!;
    private long? m_friend;

    public static PlayerCardPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<PlayerCardPopup>(canvas, 80, 380, 920, c_height, "PlayerCard");
        popup.m_panel = panel;
        popup.Build(panel);
        return popup;
    }

    /// <summary>Shows a friend, or the player for none.</summary>
    public void Open(long? friend)
    {
        m_friend = friend;
        OpenScreen();
    }

    protected override void AddEvents()
    {
        m_name.OnButtonPressed += Rename;
        m_looks.OnButtonPressed += ChangeLooks;
        // This event belongs to the app's event manager, not to the popup, so a handler left on it
        // would go on refreshing the card; RemoveEvents has to mirror these three lines.
        App.GameEventManager.OnAliasChanged += RefreshPopupUI;
    }

    protected override void RemoveEvents()
    {
        m_name.OnButtonPressed -= Rename;
        m_looks.OnButtonPressed -= ChangeLooks;
        App.GameEventManager.OnAliasChanged -= RefreshPopupUI;
    }

    protected override void RefreshPopupUI()
    {
        var cards = SocialManager.Instance.Cards;
        var isOwn = m_friend is null;
        var id = m_friend ?? GameDunvelManager.GetDunvelId();
        // Can be null, and the lines below allow for it: the trophies become "?" and the code card
        // gets null in place of a code.
        var card = isOwn ? cards.Own : cards.Of(id);
        SetHeader(isOwn ? "PlayerCardOwn" : "PlayerCard");
        m_biteRule.Object.SetActive(isOwn);
        var more = isOwn ? c_ruleHeight : 0;
        // The own card grows by 84 and moves up by half of that, so its middle stays put: it
        // starts at 338 and is 1234 high, instead of 380 and 1150.
        m_panel.Rect.PlaceFromTop(80, 380 - more / 2, 920, c_height + more);
        if (isOwn)
            ClubCats.DressOwn(m_cat);
        else
            ClubCats.Dress(m_cat, card);
        var player = m_cat.Get<ClipPlayer>()!;
        player.RestClip = isOwn ? CatClips.Idle : CatClips.Joy;
        player.Play(CatClips.Cheer);
        m_hearts.SetActive(!isOwn);
        var name = isOwn ? PlayerName.Own : cards.NameOf(id);
        m_nameText.Text = isOwn ? RichTextIconFormatter.FormatPencilIcon(name) : name;
        // A friend's name uses the same button, which is disabled here; Rename checks m_friend as
        // well.
        m_name.SetButtonState(isOwn ? ButtonState.Standard : ButtonState.Disabled);
        // Only in the main mode: elsewhere the cat creator would start from the mode's cat and save it as the player's own.
        m_looks.Object.SetActive(isOwn && ModeManager.Current == ModeType.MainMode);
        m_trophies.Text = card is null ? "?" : UtilStringFormator.FormatNumber(card.WorldProgression);
        var number = SavedClubs.NumberOf(id);
        // 0 counts as an unknown number. Others are written without the formatting that the
        // trophies get, and in the same way for every language.
        m_number.Text = number == 0 ? "?" : number.ToString(CultureInfo.InvariantCulture);
        LocalizationUtil.SetText(m_codeHeader, isOwn ? "MyCode" : "FriendCode");
        m_code.Show(card is null ? null : PlayerCode.Of(number, card), "player_card");
    }

    private void Rename()
    {
        if (m_friend is null)
            PlayerInfoScreen.OpenPlayerNamePopup();
    }

    private void ChangeLooks()
    {
        CloseScreen();
        SceneStateManager.Instance!.Load(SceneName.CatCreator);
    }

    private void Build(SceneObject panel)
    {
        var view = MeadowPicture.Add(panel, 40, 92, 840, 620);
        m_hearts = Kit.Fill(view, "Hearts");
        foreach (var (x, y, size) in ((float, float, float)[])[(150, 180, 62), (108, 322, 44), (690, 130, 70), (730, 300, 50)])
            Kit.Picture(m_hearts, x - size / 2, y - size / 2, size, size, "fx/heart").Colour = s_heart;
        m_cat = ScreenCats.Seat(view, 420, 556, 500 * ScreenCats.WidthOfHeight);
        m_cat.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        m_looks = Kit.RoundButton(panel, 806, 640, 108, "icon_cat");
        Kit.Explain(m_looks, "MyCat");
        m_name = Kit.PictureButton(panel, 160, 672, 600, 80, "Name");
        var plate = Kit.Piece(m_name.ScaleParent!, 0, 0, 600, 80, "name_plate").Object;
        m_nameText = Kit.Label(plate, 0, 0, 600, 74, TextLook.Bold(48) with { Colour = Colour.Html("#8A2F5B") });
        // The plate follows the length of the name but doesn't get narrower than 260.
        Kit.Hug<HorizontalLayoutGroup>(plate, new Padding(44, 44, 4, 8), narrowest: 260);

        m_trophies = AddFact(panel, 40, 404, "FriendDistrictLabel");
        m_number = AddFact(panel, 460, 420, "ClubNumberLabel");
        var code = Kit.Card(panel, 40, 922, 840, 172);
        // Gets no text key here, since the refresh chooses between the headers for an own code and
        // a friend's.
        m_codeHeader = Kit.Line(code, 32, 50, 560, TextLook.Reading(30).Soft);
        m_code = CodeCard.Add(code, 32, 114, 572, 30);
        m_code.CopyButton = Kit.Button(code, 624, 30, 196, 108, "Copy");
        // Ends at 1184, beyond the 1150 of a friend's card; it fits only into the height that the
        // refresh adds to the own card, and is hidden otherwise.
        m_biteRule = Kit.Label(panel, 40, 1104, 840, 80, TextLook.Reading(TextLook.Small).Soft, "BiteRule");
    }

    /// <summary>
    /// Adds a card with a fixed header and returns the empty line below it, which the refresh
    /// fills. The two cards reach from 40 to 444 and from 460 to 880, so together they are as wide
    /// as the code card.
    /// </summary>
    private static GameText AddFact(SceneObject panel, float x, float width, string header)
    {
        var card = Kit.Card(panel, x, 774, width, 130);
        Kit.CentredLine(card, width / 2, 46, width - 40, TextLook.Reading(30).Soft, header);
        return Kit.CentredLine(card, width / 2, 102, width - 40, TextLook.Bold(50));
    }
}
