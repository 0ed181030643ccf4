using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>The player's friends: who asks, who answered, who they are.</summary>
[SingletonFlags(CreationFlags.AllowFindObjects)]
public sealed partial class SocialManager : BaseSingleton<SocialManager>
{
    /// <summary>Whom the player has asked; only their answers count.</summary>
    private readonly SavedIds m_asked = new("social:asked");

    /// <summary>Players who still have to be told that their request was accepted.</summary>
    private readonly SavedIds m_owedAnswers = new("social:answers");

    private List<FriendRequest> m_requests = [];

    /// <summary>Raised when somebody asks to be a friend, or was answered.</summary>
    public event Action<IReadOnlyList<FriendRequest>>? OnFriendRequestListChanged;

    /// <summary>Raised when friends look different, or there are others.</summary>
    public event Action? OnFriendsChanged;

    /// <summary>The most friends a player can have.</summary>
    public static int FriendLimit => RemoteBalancingManager.m_splitTestDatabase.FriendListLimit;

    public IReadOnlyList<FriendRequest> PendingFriendRequests => m_requests;

    public IReadOnlyList<long> FriendIDs => Data.FriendDunvelIDs;

    public bool IsFull => FriendIDs.Count >= FriendLimit;

    public SocialGiftManager Gifts { get; private set; } = null!;

    public FriendRewards Rewards { get; } = new();

    public FriendCards Cards { get; } = new();

    private static SocialData Data => ProfileManager.Instance!.PlayerProfile.SocialData;

    /// <summary>Converts the players' numbers in the save for the present club, once it is known.</summary>
    public static void EnterClub()
    {
        if (!Exists || GameDunvelManager.Club is not { } club || !SavedClubs.Enter(club, Data.FriendDunvelIDs))
            return;
        Instance.Cards.Reload();
        ProfileManager.SaveProfile(instant: false);
        Instance.OnFriendsChanged.Tell();
    }

    /// <summary>Asks for a friendship; no error once the club has taken the letter.</summary>
    public async Task<Error> Ask(long id, string location)
    {
        // Noted first: the answer may be quicker than the next save.
        m_asked.Add(id);
        Post.Keep();
        var refusal = await Post.Send(id, "friend_request", ("name", PlayerName.Current));
        // Fetches the answer, or finds out that the club can't be reached.
        InboxManager.Instance?.RefreshSoon();
        if (!IsActiveAndEnabled)
            return Error.ServiceUnavailable;
        // The number may be given to another player later.
        if (refusal == Error.MessagingRecipientNotExist)
            m_asked.Remove(id);
        if (refusal == Error.None)
            App.GameEventManager.FriendAdded(id, acceptedInvite: false, location);
        return refusal;
    }

    /// <summary>Says yes; false when there is no room for one more.</summary>
    public bool Accept(FriendRequest request, string location)
    {
        if (IsFull || FriendIDs.Contains(request.From))
            return false;
        Data.FriendDunvelIDs.Add(request.From);
        m_asked.Remove(request.From);
        m_owedAnswers.Add(request.From);
        Cards.Remember([request.From]);
        Answer(request);
        SendOwedAnswers();
        // If sending fails or is already under way for others, the next refresh tries again.
        InboxManager.Instance?.RefreshSoon();
        App.GameEventManager.FriendAdded(request.From, acceptedInvite: true, location);
        OnFriendsChanged.Tell();
        return true;
    }

    public void Decline(FriendRequest request) => Answer(request);

    /// <summary>Removes a friend, who isn't notified.</summary>
    public void Remove(long id)
    {
        if (!Data.FriendDunvelIDs.Remove(id))
            return;
        m_asked.Remove(id);
        m_owedAnswers.Remove(id);
        Cards.Forget(id);
        ProfileManager.SaveProfile(instant: true);
        App.GameEventManager.FriendRemoved(SavedClubs.NumberOf(id));
        OnFriendsChanged.Tell();
    }

    /// <summary>Asks the club how friends look now.</summary>
    public async void RefreshCards()
    {
        if (await Cards.Fetch([.. FriendIDs, .. m_requests.Select(static request => request.From)]) && IsActiveAndEnabled)
            OnFriendsChanged.Tell();
    }

    public void Initialize()
    {
        Gifts = new SocialGiftManager(this);
        if (InboxManager.Instance is { } inbox)
            inbox.OnRefreshed += OnLettersCame;
        App.GameEventManager.OnAliasChanged += RefreshOwnCard;
        EnterClub();
    }

    public void Shutdown()
    {
        if (InboxManager.Instance is { } inbox)
            inbox.OnRefreshed -= OnLettersCame;
        App.GameEventManager.OnAliasChanged -= RefreshOwnCard;
    }

    protected override void OnEnable() => Initialize();

    protected override void OnDisable() => Shutdown();

    protected override void OnUpdate()
    {
        Gifts.Refill();
        if (m_hasNews && !App.GameStateManager.IsLoading && ProfileManager.Instance is { BlockSave: false }
            && GameCloudSaveManager.Instance.MayTakeInLetters)
            ReadLetters();
    }

    private void RefreshOwnCard() => OnFriendsChanged.Tell();
}
