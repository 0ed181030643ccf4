using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>An open letter, with what lies in it.</summary>
internal sealed class LetterPage : Component
{
    private const float c_paperHeight = 640;
    private const float c_roomWithoutPrize = 180;

    private static readonly Colour s_stampEdge = Colour.Html("#D9A98E");
    private static readonly Colour s_sky = Colour.Html("#BDE6F8");

    private SceneObject m_paper = null!;
    private GameText m_title = null!;
    private GameText m_text = null!;
    private ScrollView m_view = null!;
    private GameText m_sign = null!;
    private SceneObject m_codeGround = null!;
    private CodeCard m_code = null!;
    private SceneObject m_prizeGround = null!;
    private GameText m_prize = null!;

    public SceneObject Root { get; private set; } = null!;

    public UberButton BackButton { get; private set; } = null!;

    public UberButton TakeButton { get; private set; } = null!;

    public static LetterPage Create(SceneObject canvas)
    {
        var pieces = Kit.Popup(canvas, 80, 400, 920, 1170, "InboxHeader");
        var page = pieces.Panel.Add<LetterPage>();
        page.Root = pieces.Root;
        page.BackButton = ArrowButton.Add(pieces.Panel, 30, 14, isForward: false);
        page.m_paper = Kit.Piece(pieces.Panel, 40, 92, 840, c_paperHeight, "letter_paper").Object;
        page.m_title = Kit.Line(page.m_paper, 44, 104, 590, TextLook.Bold(48));
        page.AddStamp();
        page.AddText();
        page.m_sign = Kit.Line(page.m_paper, 44, 594, 700, TextLook.Bold(36).Soft, "InboxSign");
        page.m_codeGround = Kit.Card(page.m_paper, 44, 432, 752, 92);
        page.m_code = CodeCard.Add(page.m_codeGround, 24, 56, 600, 30);
        page.m_code.CopyButton = Kit.PictureButton(page.m_codeGround, 660, 4, 80, 80, "Copy");
        Kit.Explain(page.m_code.CopyButton, "Copy");
        Kit.Icon(page.m_code.CopyButton.ScaleParent!, 40, 40, 64, "icon_copy");
        page.m_prizeGround = Kit.Card(pieces.Panel, 40, 756, 840, 170);
        Kit.Glow(page.m_prizeGround, 270, 0, 300, 160);
        page.m_prize = Kit.Label(page.m_prizeGround, 40, 4, 760, 150, TextLook.Bold(76));
        page.TakeButton = Kit.Button(pieces.Panel, 230, 966, 460, 146, "Claim", ButtonState.CTA);
        pieces.Root.SetActive(false);
        return page;
    }

    public void Show(Letter letter)
    {
        m_title.Text = letter.Title;
        m_text.Text = letter.Body;
        var code = letter.Code;
        m_codeGround.SetActive(code is not null);
        if (code is not null)
            m_code.Show(code, "inbox");

        var hasPrize = letter.Reward is not null;
        var height = c_paperHeight + (hasPrize ? 0 : c_roomWithoutPrize);
        m_paper.Rect.PlaceFromTop(40, 92, 840, height);
        m_sign.Rect.SetInsetAndSize(Edge.Top, height - 80, m_sign.Rect.Size.Y);
        m_codeGround.Rect.SetInsetAndSize(Edge.Top, height - 208, m_codeGround.Rect.Size.Y);
        var room = height - 166 - (code is null ? 90 : 220);
        m_view.Rect.PlaceFromTop(44, 166, 752, room);
        m_view.Content.SizeDelta = new Vector2(0, Math.Max(room, m_text.PreferredHeight + 10));

        m_prizeGround.SetActive(hasPrize);
        TakeButton.Object.SetActive(hasPrize);
        if (!hasPrize)
            return;
        m_prize.Colour = ColourManager.GetCurrencyTextColour(letter.Reward!.GetPrimaryType());
        m_prize.Text = letter.Reward.PrimaryRewardAsRichTextString();
        var isTaken = InboxManager.Instance!.IsRead(letter);
        TakeButton.SetText(isTaken ? "InboxClaimed" : "Claim");
        TakeButton.SetButtonState(isTaken ? ButtonState.Disabled : ButtonState.CTA);
    }

    private void AddStamp()
    {
        var stamp = Paint(m_paper, 694, 34, 112, 132, s_stampEdge);
        stamp.Transform.LocalRotation = -5;
        Paint(stamp, 4, 4, 104, 124, Colour.White);
        var sky = Paint(stamp, 12, 12, 88, 108, s_sky);
        sky.Add<RectMask>();
        PostCat.Seat(sky, 44, 112, 100);

        static SceneObject Paint(SceneObject parent, float x, float y, float width, float height, Colour colour)
        {
            var paint = Kit.Area(parent, x, y, width, height, "Stamp").Add<Image>();
            (paint.Colour, paint.IsRaycastTarget) = (colour, false);
            return paint.Object;
        }
    }

    private void AddText()
    {
        m_view = Kit.List(m_paper, 44, 166, 752, 250, "Text");
        m_text = Kit.Label(m_view.Content.Object, 0, 0, 752, 250, new TextLook(36, Colour.Html("#7A3A58"), IsReading: true), alignment: Alignment.UpperLeft);
        m_text.Rect.Stretch();
        m_text.BestFit = false;
    }
}
