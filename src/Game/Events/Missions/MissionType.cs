/*
 * Selects a mission's description in MissionDescriptionUtil and its icon in MissionUI, both with a
 * fallback.
 */
namespace CrumbClub.Game.Events;

/// <summary>What a mission counts.</summary>
public enum MissionType
{
    PlayTime,
    Trophies,
    ProgressionFood,
    DailyDonutAttempts,
    TapAndAutoTap,
    GameplayGifts,
    FanLevelUps,
    SkillCasts,
    OutfitPhoto,
    UnlockMissions,
    /// <summary>
    /// Stays last, so that its number, 10, equals the count of kinds above.
    /// </summary>
    Count,
}
