using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>Refreshes the inbox regularly, and records which letters were opened and which presents were claimed.</summary>
public sealed class InboxManager : SingletonInstance<InboxManager>
{
    private const double c_refreshInterval = 300;
    private const double c_shortestPause = 6;

    /// <summary>Enough for 6,000 letters. No club can make the game ask for ever.</summary>
    private const int c_mostInARow = 30;

    /// <summary>The same as at the login.</summary>
    private const string c_platform = "android";

    /// <summary>Rewards that every club sends to new members. A save gets each only once, however many clubs it joins.</summary>
    private static readonly string[] s_welcomes = ["inbox_welcome", "inbox_update"];

    private readonly LetterBook m_seen = new("inbox:seen");
    private readonly LetterBook m_read = new("inbox:read");
    private readonly List<Letter> m_letters = [];
    private double m_nextRefresh;
    private double m_lastRefresh = double.NegativeInfinity;
    private int m_fullInARow;
    private bool m_isRefreshing;
    private bool m_wasOpen;

    /// <summary>Raised with the number of unopened letters, after each refresh and when one is opened.</summary>
    public event Action<int>? OnUpdateUnseenMessages;

    /// <summary>Raised when the club has answered.</summary>
    public event Action? OnRefreshed;

    /// <summary>The club didn't answer the last time. It is asked again soon.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>What the club writes, the newest first.</summary>
    public IReadOnlyList<Letter> Letters => m_letters;

    /// <summary>What players' games write to each other.</summary>
    internal IEnumerable<Message> PlayersLetters => Service?.UserMessages
        .Where(static letter => letter is { Type: MessageTypes.MessageTypeCustom, IsRead: false, Data: not null }) ?? [];

    private static MessagingService? Service => CoreObjectManager.ServiceManager?.GetService<MessagingService>();

    public int UnseenMessagesAmount() => m_letters.Count(letter => !IsSeen(letter));

    public bool IsSeen(Letter letter) => m_seen.Has(letter.Message);

    /// <summary>Opened and, if it has a present, claimed.</summary>
    public bool IsRead(Letter letter) =>
        m_read.Has(letter.Message) || (WelcomeIn(letter) is { } welcome && DefaultSave.Instance.GetBool(welcome));

    /// <summary>Refreshes the inbox as soon as the shortest interval has passed.</summary>
    public void RefreshSoon() => m_nextRefresh = Math.Min(m_nextRefresh, m_lastRefresh + c_shortestPause);

    public void Open(Letter letter)
    {
        m_seen.Add(letter.Message);
        if (!letter.HasPresent)
            m_read.Add(letter.Message);
        ProfileManager.SaveProfile(instant: false);
        TellUnseen();
    }

    /// <summary>There are unopened letters that <see cref="OpenAll"/> would open.</summary>
    public bool CanOpenAll() => m_letters.Exists(letter => !IsSeen(letter) && !HoldsPresent(letter));

    /// <summary>Opens all letters but those with a present that the player can still take.</summary>
    public void OpenAll() => m_letters.FindAll(letter => !HoldsPresent(letter)).ForEach(Open);

    /// <summary>Pays a letter's present, once and for all.</summary>
    public bool Claim(Letter letter)
    {
        if (letter.Reward is not { } reward || IsRead(letter))
            return false;
        ProfileManager.Instance!.Change(() =>
        {
            m_seen.Add(letter.Message);
            m_read.Add(letter.Message);
            NoteWelcome(letter);
            Presents.Take(reward);
        });
        TellUnseen();
        return true;
    }

    /// <summary>Call it when letters were read: if the inbox came full, others have waited for their place.</summary>
    internal void FetchMore()
    {
        if (m_fullInARow is > 0 and <= c_mostInARow)
            RefreshSoon();
    }

    protected override void OnEnable() => Stage.TimeAway += OnTimeAway;

    protected override void OnDisable() => Stage.TimeAway -= OnTimeAway;

    protected override void OnUpdate()
    {
        // Refreshes soon after each login, so that the player sees at once what is new.
        if (Post.IsKnown != m_wasOpen)
        {
            m_wasOpen = !m_wasOpen;
            RefreshSoon();
        }
        if (m_wasOpen && !m_isRefreshing && Stage.Clock.Seconds >= m_nextRefresh)
            Refresh();
    }

    private static double Interval => RemoteBalancingManager.GetSeconds("inbox_refresh", c_refreshInterval, c_shortestPause);

    private bool HoldsPresent(Letter letter) => letter.Reward is not null && !IsRead(letter);

    private async void Refresh()
    {
        m_isRefreshing = true;
        m_lastRefresh = Stage.Clock.Seconds;
        m_nextRefresh = m_lastRefresh + Interval;
        try
        {
            IsCutOff = !await Service!.RefreshMessages(platform: c_platform);
            if (!IsActiveAndEnabled)
                return;
            if (IsCutOff)
                RefreshSoon();
            else
                TakeIn();
        }
        catch (OperationCanceledException)
        {
            Log.Info(LogID.GAME_INBOX, "The look into the inbox was cut short");
        }
        finally
        {
            m_isRefreshing = false;
        }
    }

    /// <summary>The countdown to the next refresh may have stood still while the computer slept.</summary>
    private void OnTimeAway(double seconds) => RefreshSoon();

    private void TakeIn()
    {
        if (ClubClock.IsReliable)
        {
            m_seen.ForgetExpired(ClubClock.Now);
            m_read.ForgetExpired(ClubClock.Now);
        }
        m_fullInARow = Service!.UserMessages.Count < MessagingService.MostAtOnce ? 0 : m_fullInARow + 1;
        m_letters.Clear();
        m_letters.AddRange(Service!.AllMessages
            .Where(static message => message.Type == MessageTypes.MessageTypeInbox && message.ExpiryTime > ClubClock.Now)
            .Select(static message => new Letter(message))
            .Where(static letter => letter.Title.Length > 0)
            .OrderByDescending(static letter => letter.Message.StartingTime));
        // Older versions recorded only the letter, not the welcome reward in it.
        foreach (var letter in m_letters.Where(letter => m_read.Has(letter.Message)))
            NoteWelcome(letter);
        TellUnseen();
        OnRefreshed.Tell();
    }

    /// <summary>The save's key for having received this welcome reward; null for other presents, which may come again.</summary>
    private static string? WelcomeIn(Letter letter) =>
        letter.Reward is { ID: var id } && s_welcomes.Contains(id) ? $"inbox:had {id}" : null;

    private static void NoteWelcome(Letter letter)
    {
        if (WelcomeIn(letter) is { } welcome)
            DefaultSave.Instance.SetBool(welcome, true);
    }

    private void TellUnseen() => OnUpdateUnseenMessages.Tell(UnseenMessagesAmount());
}
