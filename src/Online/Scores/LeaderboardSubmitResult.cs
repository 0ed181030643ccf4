namespace CrumbClub.Online;

/// <summary>What became of an event's score.</summary>
public sealed class LeaderboardSubmitResult : Deprecated.V1.LeaderboardSubmitResult;
