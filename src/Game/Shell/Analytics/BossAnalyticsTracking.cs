/*
 * Gathers the figures of one boss fight and sends them as a single "Level End" event. Creating an
 * instance starts the count: it notes the level and the active skills, then listens on the game's
 * bus for clicks and skills and lets a BuffHandler follow gift buffs. SendResult combines these
 * counts with the state of the engine and profile at that moment. It must come before Dispose,
 * which ends the listening, and an instance serves one fight only.
 */
using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Counts what the player does in one fight.</summary>
public sealed class BossAnalyticsTracking : IDisposable
{
    private readonly BuffHandler m_buffHandler = new();
    /// <summary>
    /// Fixed when the fight begins, so a win that moves the player on doesn't change the level
    /// reported.
    /// </summary>
    private readonly int m_levelIndex = (int)WorldProgressionManager.Instance!.GetCurrentWorldProgression();
    private int m_tapCount;
    /// <summary>
    /// Skills already active at the start count as used: with two active and one more applied by
    /// the player, powersUsed is 3.
    /// </summary>
    private int m_appliedSkills = ClickerEngine.Instance!.SkillsManager.Skills.Count(static skill => skill.BuffIsActive);

    public BossAnalyticsTracking()
    {
        App.GameEventManager.OnPlayerClicked += OnPlayerClicked;
        App.GameEventManager.OnSkillApplied += OnSkillApplied;
        var gifts = App.DefinitionManager.GetGameplayGiftDatabase().Definitions;
        // Only gifts marked as buffs are followed, so other gifts have no effect on boostUsed.
        m_buffHandler.Initialise(
            null, [.. gifts.Where(static gift => gift.IsBuffGift).Select(static gift => gift.ID)], nameof(BossAnalyticsTracking));
    }

    public void SendResult(BossResult result)
    {
        var engine = ClickerEngine.Instance!;
        // success is 1 for a win, 0 for a loss and 2 for any other result.
        var end = Analytics.Event("Level End", addCommonSegmentationParams: true)
            .AddInt("success", result switch { BossResult.Won => 1, BossResult.Lost => 0, _ => 2 })
            .AddInt("levelIndex", m_levelIndex)
            .AddInt("catLevel", (int)engine.BaseClickerGenerator.Level);
        GameAnalyticsHelper.AttachFanLevels(end);
        GameAnalyticsHelper.AttachOutfit(end);
        end.AddInt("tapCount", m_tapCount)
            .AddInt("powersUsed", m_appliedSkills)
            .AddInt("autoClicker", AutoClickerManager.Instance is { IsActive: true } ? 1 : 0)
            .AddInt("bossAttempts", WorldProgressionManager.Instance!.CurrentProgressionData.CurrentBossAttempts)
            .AddInt("boostUsed", m_buffHandler.Buffs.Count > 0 ? 1 : 0)
            .AddInt("chefMissioncompleted",
                ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel)
            .AddInt("Equippedfans", engine.BaseIdleGenerators.Count(static friend => friend.EquippedItems.Count > 0))
            .Send();
    }

    public void Dispose()
    {
        // The bus holds on to this object through its handlers, so without this it would live on
        // and keep counting after the fight.
        App.GameEventManager.OnPlayerClicked -= OnPlayerClicked;
        App.GameEventManager.OnSkillApplied -= OnSkillApplied;
        m_buffHandler.CleanUp();
    }

    /// <summary>Counts bites by hand only: the Helping Paw passes no position, and a press without food to eat is no bite.</summary>
    private void OnPlayerClicked(Vector2? pressPosition) => m_tapCount += pressPosition is not null && ClickerBaseGenerator.CanBite ? 1 : 0;

    /// <summary>
    /// Skills that the player didn't apply leave the count as it is.
    /// </summary>
    private void OnSkillApplied(Skill skill, bool isPlayerSkill) => m_appliedSkills += isPlayerSkill ? 1 : 0;
}
