/*
 * Turns a mission into two localized texts, both chosen by its MissionType: the task and the
 * progress towards it. Play time is formatted as a time, in the given colour; other progress is
 * written as plain numbers. MissionUI asks for the description once per mission and for the
 * progress on each update.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>Says what a mission asks for and how far it has come. Times take the colour of the text they stand in.</summary>
public static class MissionDescriptionUtil
{
    /// <summary>
    /// A kind without a case here, such as FanLevelUps, gets an empty description instead of an
    /// exception.
    /// </summary>
    public static string GetDescription(Mission mission, Colour32 color) => mission.MissionType switch
    {
        MissionType.PlayTime => LocalizationUtil.GetLocalization(
            "PlayTimeDesc", UtilStringFormator.FormatTime(mission.TargetValue, color)),
        MissionType.Trophies => Counted("TrophiesDesc", mission),
        MissionType.ProgressionFood => Counted("ProgressionFoodDesc", mission),
        MissionType.DailyDonutAttempts => Counted("DailyDonutAttemptsDesc", mission),
        MissionType.TapAndAutoTap => Counted("TapAndAutoTapDesc", mission),
        MissionType.GameplayGifts => Counted("GameplayGiftsMissionDesc", mission),
        MissionType.SkillCasts => Counted("SkillCastsMissionDesc", mission),
        MissionType.OutfitPhoto => LocalizationUtil.GetLocalization("OutfitPhotoMissionDesc"),
        MissionType.UnlockMissions => LocalizationUtil.GetLocalization("UnlockMissionsMissionDesc"),
        _ => ""
    };

    /// <summary>
    /// The current time is rounded down, so 59.8 of 60 seconds is passed on as 59 and doesn't look
    /// finished too early.
    /// </summary>
    public static string GetProgressionString(Mission mission, Colour32 color) => mission.MissionType == MissionType.PlayTime
        ? UtilStringFormator.ValueDivider(
            UtilStringFormator.FormatTime(Math.Floor(mission.CurrentValue), color),
            UtilStringFormator.FormatTime(mission.TargetValue, color),
            withSpaces: true)
        : UtilStringFormator.ValueDivider(
            UtilStringFormator.FormatNumber(mission.CurrentValue),
            UtilStringFormator.FormatNumber(mission.TargetValue),
            withSpaces: true);

    /// <summary>
    /// Puts the formatted target into the localized text with this ID.
    /// </summary>
    private static string Counted(string id, Mission mission) =>
        LocalizationUtil.GetLocalization(id, UtilStringFormator.FormatNumber(mission.TargetValue));
}
