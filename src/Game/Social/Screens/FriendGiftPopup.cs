using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>Opens the gifts that wait, one after the other. Who sent them isn't known.</summary>
internal sealed class FriendGiftPopup : NestedPopup
{
    private const float c_wobbleSeconds = 1.5f;
    private const float c_wobbleDegrees = 4;

    private Celebration m_celebration = null!;
    private SceneObject m_closed = null!;
    private SceneObject m_opened = null!;
    private SceneObject m_gift = null!;
    private CatVisualSetupUI m_cat = null!;
    private PrizeBurst m_prizes = null!;
    private bool m_isOpened;

    private static SocialGiftManager Gifts => SocialManager.Instance.Gifts;

    public static FriendGiftPopup Create(SceneObject canvas)
    {
        var celebration = Celebration.Create(canvas, "FriendGiftHeader", "Open");
        var popup = CreateFor<FriendGiftPopup>(celebration.Object);
        (popup.HeaderText, popup.m_celebration) = (celebration.Header, celebration);
        var subject = celebration.Subject;
        popup.m_closed = Kit.Fill(subject, "Closed");
        popup.m_gift = Kit.Picture(popup.m_closed, 280, 130, 540, 540, "ui/gift_big").Object;
        popup.m_cat = ScreenCats.Seat(popup.m_closed, 210, 670, 430 * ScreenCats.WidthOfHeight, CatClips.Cheer);
        popup.m_opened = Kit.Fill(subject, "Opened");
        // The lowest still look out of the box.
        popup.m_prizes = PrizeBurst.Add(popup.m_opened, 450, 300,
            new(-5, 45), new(-110, 10), new(60, -45), new(-50, -50), new(-235, 130), new(-80, 235), new(90, 200), new(235, 165));
        Kit.Picture(popup.m_opened, 66, 66, 768, 768, "ui/gift_open");
        return popup;
    }

    /// <summary>Shows the next gift, if there is one.</summary>
    public void OpenIfAny()
    {
        if (Gifts.Waiting > 0)
            OpenScreen();
    }

    public override bool BackButtonPressed()
    {
        Press();
        return true;
    }

    protected override void RefreshPopupUI()
    {
        m_isOpened = false;
        ClubCats.DressOwn(m_cat);
        m_closed.SetActive(true);
        m_opened.SetActive(false);
        LocalizationUtil.SetText(HeaderText, "FriendGiftHeader");
        LocalizationUtil.SetText(m_celebration.Name, "FriendGiftDescription");
        m_celebration.Sentence.Object.SetActive(false);
        m_celebration.Button.SetText("Open");
    }

    protected override void AddEvents() => m_celebration.Button.OnButtonPressed += Press;

    protected override void RemoveEvents() => m_celebration.Button.OnButtonPressed -= Press;

    protected override void OnUpdate()
    {
        if (m_isOpened || !IsOpen())
            return;
        var beat = (float)(Stage.Time.Now % c_wobbleSeconds) * 4;
        m_gift.Transform.LocalRotation = beat < 2 ? c_wobbleDegrees * MathF.Sin(beat * MathF.PI * 2) : 0;
    }

    private void Press()
    {
        if (!m_isOpened)
        {
            Unwrap();
            return;
        }
        CloseScreen();
        OpenIfAny();
    }

    private void Unwrap()
    {
        m_isOpened = true;
        var reward = Gifts.Open();
        m_closed.SetActive(false);
        m_opened.SetActive(true);
        m_celebration.Button.SetText("Claim");
        if (reward is null)
            return;
        m_prizes.Show(reward);
        LocalizationUtil.SetText(HeaderText, LocalizationUtil.GetNameLocalizationID(reward.ID));
        SetPlain(m_celebration.Name, "+" + reward.PrimaryRewardAsRichTextString());
        m_celebration.Sentence.Object.SetActive(Gifts.Waiting > 0);
        LocalizationUtil.SetText(m_celebration.Sentence, "MoreGifts", Gifts.Waiting);
    }

    private static void SetPlain(UiToolkit.GameText label, string text)
    {
        LocalizationUtil.GetLocalised(label).RestLocalization();
        label.Text = text;
    }
}
