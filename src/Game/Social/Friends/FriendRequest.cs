using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>Somebody who wants to be friends.</summary>
/// <param name="Letters">All letters with this request; one answer counts for them all.</param>
public sealed record FriendRequest(long From, string Name, IReadOnlyList<Message> Letters);
