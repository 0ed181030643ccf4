/*
 * Turns game events into short tunes, listening only while the component is enabled. Most handlers
 * just play their tune. The one for generator levels also holds back, because levels can come in
 * quick succession: it wants a real gain in output and a pause since the last level tune, which
 * m_levelledAt records.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Plays a short tune when the player reaches something.</summary>
public sealed class Fanfares : Component
{
    /// <summary>The shortest time between two tunes for new levels.</summary>
    private const double c_secondsBetweenLevels = 10;

    /// <summary>
    /// So far in the past that the first level tune never has to wait.
    /// </summary>
    private double m_levelledAt = double.MinValue;

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnFriendAdded += OnFriendAdded;
        bus.OnMissionClaimed += OnMissionClaimed;
        bus.OnGameplayGiftClaimed += OnGameplayGiftClaimed;
        bus.OnPrestigeSequenceStart += OnPrestigeSequenceStart;
        bus.OnGeneratedLevelled += OnGeneratedLevelled;
        bus.OnDailyDonutEventGameTimeEnded += OnDonutsEnded;
    }

    protected override void OnDisable()
    {
        // Each subscription of OnEnable needs its counterpart here; one left over would play its
        // tune twice after the component is enabled again.
        var bus = App.GameEventManager;
        bus.OnFriendAdded -= OnFriendAdded;
        bus.OnMissionClaimed -= OnMissionClaimed;
        bus.OnGameplayGiftClaimed -= OnGameplayGiftClaimed;
        bus.OnPrestigeSequenceStart -= OnPrestigeSequenceStart;
        bus.OnGeneratedLevelled -= OnGeneratedLevelled;
        bus.OnDailyDonutEventGameTimeEnded -= OnDonutsEnded;
    }

    private static void OnFriendAdded(long friend, bool acceptedInvite, string location)
    {
        // An invitation is no friendship yet.
        if (acceptedInvite)
            AudioManager.PlaySting(Stings.Friend);
    }

    private static void OnMissionClaimed(Mission mission) => AudioManager.PlaySting(Stings.Prize);

    private static void OnGameplayGiftClaimed(GameplayGift gift) => AudioManager.PlaySting(Stings.Prize);

    private static void OnPrestigeSequenceStart() => AudioManager.PlaySting(Stings.Crown);

    private static void OnDonutsEnded(DailyDonutEvent run) => AudioManager.PlaySting(Stings.Victory);

    /// <summary>
    /// The generator's level already includes the gain, so the old level is found by subtraction:
    /// at level 25 after a gain of 5, the output multipliers of 20 and 25 are compared.
    /// </summary>
    private void OnGeneratedLevelled(BaseGenerator generator, double levels)
    {
        if (Stage.Time.Now - m_levelledAt < c_secondsBetweenLevels
            || !(generator.GetOutputMultiplierDifference(generator.Level, generator.Level - levels) > 0))
            return;
        // Set only when a tune plays, so levels that bring no better multiplier don't start the
        // wait anew.
        m_levelledAt = Stage.Time.Now;
        AudioManager.PlaySting(Stings.Level);
    }
}
