using CrumbClub.Core;

namespace CrumbClub.Game.Social;

/// <summary>The player's friends, of whom there are none as long as nobody can be met.</summary>
[SingletonFlags(CreationFlags.AllowFindObjects)]
public sealed class SocialManager : BaseSingleton<SocialManager>
{
    /// <summary>Told when somebody asks to be a friend, or was answered.</summary>
    public event Action? OnFriendRequestListChanged;

    public List<long> PendingFriendRequests { get; } = [];

    public List<long> FriendIDs { get; } = [];

    public void FriendRequestListChanged() => OnFriendRequestListChanged?.Invoke();
}
