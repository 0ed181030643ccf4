using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Two saved games of which the player keeps one; there may be none on this computer.</summary>
public sealed record CloudConflict(
    CloudProfile? LocalProfile, CloudProfile ServerProfile, Action<CloudProfile> OnSelectedCallback, CloudSource Source);
