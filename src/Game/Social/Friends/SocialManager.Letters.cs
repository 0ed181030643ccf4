using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

// Letters from other players' games. Each is recorded in the save before it is marked as read, so that it counts exactly once.
public sealed partial class SocialManager
{
    private readonly LetterBook m_done = new("social:done");
    private bool m_hasNews;
    private bool m_isAnswering;

    private void OnLettersCame() => m_hasNews = true;

    private void ReadLetters()
    {
        m_hasNews = false;
        if (ClubClock.IsReliable)
            m_done.ForgetExpired(ClubClock.Now);
        var asking = new List<(long From, string Name, Message Letter)>();
        var read = new List<Message>();
        var friendsBefore = FriendIDs.Count;
        var letters = InboxManager.Instance!.PlayersLetters.ToList();
        var askers = letters.Where(letter => letter.Text("kind") == "friend_request" && !m_done.Has(letter))
            .Select(static letter => letter.Data!.GetValueOrDefault("from")).ToHashSet();
        foreach (var letter in letters)
        {
            if (m_done.Has(letter) || letter.Data!.GetValueOrDefault("from") is not long from)
                read.Add(letter);
            else if (letter.Text("kind") == "friend_request" && !FriendIDs.Contains(from))
                asking.Add((from, PlayerTexts.ToReadable(letter.Text("name")), letter));
            else if (TakeIn(letter, letter.Text("kind"), from, askers.Contains(from)))
                read.Add(letter);
        }

        if (read.Count > 0 && Post.Keep())
        {
            read.ForEach(Post.MarkRead);
            InboxManager.Instance.FetchMore();
        }
        SetRequests([.. asking.GroupBy(static letter => letter.From).Select(static letters =>
            new FriendRequest(letters.Key, letters.Last().Name, [.. letters.Select(static letter => letter.Letter)]))]);
        SendOwedAnswers();
        PlayerName.SendNew();
        RefreshCards();
        // Reads the letters again: gifts of new friends may have come before their answer.
        m_hasNews |= FriendIDs.Count > friendsBefore;
        foreach (var id in FriendIDs.Skip(friendsBefore).ToList())
            App.GameEventManager.FriendAdded(id, acceptedInvite: true, "inbox");
    }

    /// <summary>
    /// Handles a letter; false if it has to wait. Only letters that would count a second time are recorded, because
    /// somebody may send thousands.
    /// </summary>
    private bool TakeIn(Message letter, string? kind, long from, bool isAsking)
    {
        switch (kind)
        {
            case "friend_request":
                // A friend who asks again hasn't received the answer, so it is sent once more.
                m_owedAnswers.Add(from);
                m_done.Add(letter);
                return true;
            case "friend_accept" when m_asked.Has(from):
                // The sender has this player as a friend already, so the letter waits until there is room.
                if (IsFull && !FriendIDs.Contains(from))
                    return false;
                if (!FriendIDs.Contains(from))
                    Data.FriendDunvelIDs.Add(from);
                m_asked.Remove(from);
                m_done.Add(letter);
                return true;
            case "gift" when (isAsking || m_asked.Has(from)) && !FriendIDs.Contains(from):
                // The sender is a friend who has a new number and waits for the player's answer, or has accepted this
                // player's request, but that letter is late or waits for room.
                return false;
            case "gift" when FriendIDs.Contains(from):
                // Records the gift itself, so the letter needs no entry.
                Gifts.Receive(from, letter);
                return true;
            default:
                return true;
        }
    }

    private void Answer(FriendRequest request)
    {
        foreach (var letter in request.Letters)
            m_done.Add(letter);
        if (Post.Keep())
            request.Letters.ToList().ForEach(Post.MarkRead);
        SetRequests([.. m_requests.Where(other => other.From != request.From)]);
        // Gifts may have waited for the answer.
        m_hasNews = true;
    }

    private void SetRequests(List<FriendRequest> requests)
    {
        var hasChanged = !requests.Select(static request => request.From).SequenceEqual(m_requests.Select(static request => request.From));
        m_requests = requests;
        if (hasChanged)
            OnFriendRequestListChanged.Tell(m_requests);
    }

    /// <summary>
    /// Sends the answers that players still wait for. Each refresh of the inbox tries again, so that both sides agree in
    /// the end. A failure doesn't request a refresh, since some players no longer exist.
    /// </summary>
    private async void SendOwedAnswers()
    {
        if (m_isAnswering)
            return;
        m_isAnswering = true;
        foreach (var id in m_owedAnswers.All.Where(static id => !SavedClubs.IsElsewhere(id)))
        {
            if (await Post.Send(id, "friend_accept") != Error.None || !IsActiveAndEnabled)
                continue;
            m_owedAnswers.Remove(id);
            ProfileManager.SaveProfile(instant: false);
        }
        m_isAnswering = false;
    }
}
