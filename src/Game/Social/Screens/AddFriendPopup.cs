using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Takes a friend's code and shows the cat inside it before anything is sent.</summary>
internal sealed class AddFriendPopup : NestedPopup
{
    private static readonly Colour s_shadow = Colour.Html("#6FA96B");
    private static readonly Colour s_faultInk = Colour.Html("#8A1838");
    private static readonly Colour s_faultGround = Colour.Html("#FFC4CD");

    private CatVisualSetupUI m_cat = null!;
    private GameText m_question = null!;
    private GameText m_headLine = null!;
    private GameText m_sentence = null!;
    private TextField m_field = null!;
    private UberButton m_paste = null!;
    private UberButton m_send = null!;
    private GameText m_fault = null!;
    private PlayerCode? m_code;
    private bool m_isSending;

    public static AddFriendPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<AddFriendPopup>(canvas, 80, 450, 920, 1050, "AddFriendHeader");
        popup.Build(panel);
        return popup;
    }

    protected override void AddEvents()
    {
        m_field.Changed += Check;
        m_field.Submitted += Send;
        m_paste.OnButtonPressed += Paste;
        m_send.OnButtonPressed += Send;
    }

    protected override void RemoveEvents()
    {
        m_field.Changed -= Check;
        m_field.Submitted -= Send;
        m_paste.OnButtonPressed -= Paste;
        m_send.OnButtonPressed -= Send;
    }

    protected override void RefreshPopupUI()
    {
        m_field.Write("");
        Check();
    }

    /// <summary>The key of the sentence that says why this code won't do; empty for a good one.</summary>
    private static string FindFault(PlayerCode? code) => code switch
    {
        null => "FriendCodeWrong",
        _ when IsOwn(code) => "FriendCodeOwn",
        _ when code.ID == GameDunvelManager.GetDunvelId() || (GameDunvelManager.IsAlone && code.ID > User.LastNeighbour) => "SocialOtherClub",
        // Sent again, it renews a friendship that the other one has ended.
        _ when SocialManager.Instance.IsFull && !SocialManager.Instance.FriendIDs.Contains(code.ID) => "FriendListFull",
        _ => ""
    };

    /// <summary>
    /// The number alone isn't enough: in older clubs two players may have the same one, and in built-in clubs even the same
    /// cat.
    /// </summary>
    private static bool IsOwn(PlayerCode code) => code.ID == GameDunvelManager.GetDunvelId()
        && (code.ID >= User.FirstUnique || (!GameDunvelManager.IsAlone && code.ToString() == SocialManager.Instance.Cards.OwnCode?.ToString()));

    private void Paste()
    {
        m_field.SelectAll();
        m_field.Paste();
    }

    private void Check()
    {
        var text = m_field.Text;
        var isWhole = PlayerCode.TryParse(text, out var code);
        var fault = FindFault(code);
        // No error while the code is still being typed.
        var letters = text.Count(static letter => letter != '-' && !char.IsWhiteSpace(letter));
        var isWrong = fault.Length > 0 && (isWhole || letters >= PlayerCode.Length);
        m_code = fault.Length == 0 ? code : null;
        m_fault.Text = isWrong ? LocalizationUtil.GetLocalization(fault, SocialManager.FriendLimit) : "";
        m_field.Get<Image>()!.Colour = isWrong ? s_faultGround : Colour.White;
        ShowCat();
        m_send.SetButtonState(m_code is null || !Post.IsOpen || m_isSending ? ButtonState.Disabled : ButtonState.CTA);
    }

    private void ShowCat()
    {
        var drawing = m_cat.Get<CatDrawing>()!;
        m_question.Object.SetActive(m_code is null);
        LocalizationUtil.SetText(m_headLine, m_code is null ? "AddFriendDesc" : "FriendCodeFound");
        LocalizationUtil.SetText(m_sentence, !Post.IsOpen ? "SocialOffline" : m_code is null ? "SocialShareDesc" : "FriendCodeFoundDesc");
        if (m_code is null)
        {
            m_cat.ResetItems();
            drawing.IsShadow = true;
            drawing.Colour = s_shadow;
            return;
        }
        var wasHidden = drawing.IsShadow;
        ClubCats.Dress(m_cat, m_code.ToCat());
        if (!wasHidden)
            return;
        m_cat.Get<ClipPlayer>()!.Play(CatClips.Cheer);
        Stage.Motions.Play(m_cat, 0.3f, way => m_cat.Transform.ScaleTo(new Vector2(1, float.Lerp(0.6f, 1, way))), Easing.OutBack);
    }

    private async void Send()
    {
        if (m_code is not { } code || m_isSending)
            return;
        m_isSending = true;
        m_send.SetButtonState(ButtonState.Disabled);
        var refusal = await SocialManager.Instance.Ask(code.ID, "social");
        m_isSending = false;
        if (IsDestroyed)
            return;
        if (refusal == Error.None)
        {
            CloseScreen();
            Toasts.Show(LocalizationUtil.GetLocalization("RequestSentToast"), "icon_mail");
            return;
        }
        Check();
        Toasts.Refuse(Post.Explain(refusal), "icon_offline");
    }

    private void Build(SceneObject panel)
    {
        var view = MeadowPicture.Add(panel, 40, 92, 840, 430);
        m_cat = ScreenCats.Seat(view, 420, 410, 346 * ScreenCats.WidthOfHeight);
        m_cat.SetCatStyle(VisualDatabasesManager.Instance!.BaseCatStyleDatabase[0]);
        m_question = Kit.Label(view, 320, 130, 200, 190, TextLook.White(170, KitColours.OnWorld));
        m_question.Text = "?";
        m_headLine = Kit.CentredLine(panel, 460, 588, 840, TextLook.Bold(44));
        m_sentence = Kit.CentredLine(panel, 460, 640, 840, TextLook.Reading(32).Soft);
        m_field = Kit.TextField(panel, 40, 690, 620, 108, 28, "FriendCodeHint");
        m_field.MaxLength = 48;
        m_paste = Kit.Button(panel, 676, 692, 204, 104, "Paste");
        m_send = Kit.Button(panel, 230, 860, 460, 140, "SendRequest", ButtonState.CTA);
        m_fault = Kit.CentredLine(panel, 460, 838, 840, new TextLook(36, s_faultInk));
    }
}
