using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Two saved games of which the player keeps one.</summary>
public sealed record CloudConflict(
    CloudProfile LocalProfile, CloudProfile ServerProfile, Action<CloudProfile?> OnSelectedCallback, CloudSource Source);
