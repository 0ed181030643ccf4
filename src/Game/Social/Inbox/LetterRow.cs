using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A letter in the list.</summary>
internal sealed class LetterRow : ScrollGridObject
{
    public const float RowWidth = 840;
    public const float RowHeight = 156;

    /// <summary>From one row to the next.</summary>
    public const float Step = 172;

    private const int c_shownLetters = 30;

    private static readonly Colour s_read = Colour.Html("#F6EADB");

    private UberButton m_button = null!;
    private Image m_new = null!;
    private Image m_old = null!;
    private Image m_icon = null!;
    private GameText m_title = null!;
    private GameText m_body = null!;
    private SceneObject m_prizeGround = null!;
    private GameText m_prize = null!;
    private SceneObject m_taken = null!;
    private GameText m_age = null!;
    private Letter? m_letter;
    private InboxScreen? m_screen;

    public static LetterRow Create(SceneObject parent)
    {
        var row = Kit.Area(parent, 0, 0, RowWidth, RowHeight, "Letter").Add<LetterRow>();
        row.m_button = Kit.PictureButton(row.Object, 0, 0, RowWidth, RowHeight, "Letter");
        var look = row.m_button.ScaleParent!;
        row.m_new = Kit.Piece(look, 0, 0, RowWidth, RowHeight, "card_gold");
        row.m_old = Kit.Piece(look, 0, 0, RowWidth, RowHeight, "card");
        row.m_old.Colour = s_read;
        row.m_icon = Kit.Icon(look, 74, 74, 115, "icon_mail");
        row.m_title = Kit.Line(look, 146, 60, 490, TextLook.Bold(36));
        row.m_body = Kit.Line(look, 146, 104, 490, TextLook.Reading(29).Soft);
        row.m_body.BestFit = false;
        row.m_prizeGround = Kit.Piece(look, 656, 18, 164, 112, "price_plate").Object;
        row.m_prize = Kit.Label(row.m_prizeGround, 8, 0, 148, 108, TextLook.Bold(36));
        row.m_taken = Kit.Fill(look, "Taken");
        Kit.Icon(row.m_taken, 738, 56, 64, "icon_check");
        Kit.CentredLine(row.m_taken, 738, 122, 164, TextLook.Bold(28).Soft, "InboxClaimed");
        row.m_age = Kit.Label(look, 656, 18, 164, 112, TextLook.Bold(28).Soft, alignment: Alignment.MiddleRight);
        row.m_button.UINotificationHandler = Kit.Badges(look, RowWidth - 16, 16);
        return row;
    }

    public void Show(Letter letter, InboxScreen screen)
    {
        (m_letter, m_screen) = (letter, screen);
        var inbox = InboxManager.Instance!;
        var isRead = inbox.IsRead(letter);
        m_new.Object.SetActive(!isRead);
        m_old.Object.SetActive(isRead);
        m_icon.Colour = Colour.White.WithAlpha(isRead ? 0.55f : 1);
        m_title.Text = letter.Title;
        m_body.Text = Begin(letter.Body);
        m_prizeGround.SetActive(letter.Reward is not null && !isRead);
        if (letter.Reward is { } reward)
        {
            m_prize.Colour = ColourManager.GetCurrencyTextColour(reward.GetPrimaryType());
            m_prize.Text = reward.PrimaryRewardAsRichTextString();
        }

        m_taken.SetActive(letter.Reward is not null && isRead);
        m_age.Object.SetActive(letter.Reward is null);
        m_age.Text = Age(ClubClock.Now - letter.Message.StartingTime);
        m_button.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, !inbox.IsSeen(letter));
    }

    protected override void OnEnable() => m_button.OnButtonPressed += Open;

    protected override void OnDisable() => m_button.OnButtonPressed -= Open;

    /// <summary>The start of a text in one line, cut between two words if it has spaces.</summary>
    private static string Begin(string text)
    {
        var line = text.ReplaceLineEndings(" ");
        if (line.Length <= c_shownLetters)
            return line;
        var end = line.LastIndexOf(' ', c_shownLetters);
        return PlayerTexts.Clean(line, end > 0 ? end : c_shownLetters) + "...";
    }

    /// <summary>In whole days, or in hours on the first one.</summary>
    private static string Age(long seconds)
    {
        var unit = seconds >= ClubClock.Day ? ClubClock.Day : TimeSpan.SecondsPerHour;
        return TimeSpanFormatter.UnixTimeSpanToFormattedString(Math.Max(seconds / unit, 1) * unit, useShort: true, keepZeros: false);
    }

    private void Open() => m_screen!.Open(m_letter);
}
