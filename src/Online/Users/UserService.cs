namespace CrumbClub.Online;

/// <summary>Knows who is logged in, and that player's friends.</summary>
public sealed partial class UserService : OnlineService
{
    private List<User> m_friends = [];

    /// <summary>Raised with who is logged in now; null after a logout.</summary>
    public event Action<User?>? LoginChanged;

    /// <summary>Raised when the player's ways of logging in have changed.</summary>
    public event Action<User>? UserModified;

    public event Action<IReadOnlyList<User>>? FriendsUpdated;

    /// <summary>Raised when the service refused the player's session: only a new login helps.</summary>
    public event Action? SessionLost;

    public User? CurrentUser { get; set; }

    /// <summary>The friends as last fetched.</summary>
    public IReadOnlyList<User> CurrentUserFriends => m_friends;

    public bool IsCurrentUserAuthenticated => CurrentUser is { IsAuthenticated: true };

    /// <summary>Makes this the player, and fetches the player's friends.</summary>
    public void SetCurrentUser(User user)
    {
        CurrentUser = user;
        m_friends.Clear();
        UpdateCurrentFriends().Forget();
    }

    /// <summary>Forgets the player here; the service is told nothing.</summary>
    public void Logout()
    {
        CurrentUser = null;
        m_friends.Clear();
        LoginChanged?.Invoke(null);
    }

    internal void LoseSession() => SessionLost?.Invoke();

    /// <summary>How an operation on the player's account ended.</summary>
    public sealed record UserOpCompleted(bool Success, User? User, ResponseStatus<Error>? ResponseStatus);

    /// <summary>How a search for players ended.</summary>
    public sealed record UserListOpCompleted(bool Success, List<User> Users, ResponseStatus<Error>? ResponseStatus);
}
