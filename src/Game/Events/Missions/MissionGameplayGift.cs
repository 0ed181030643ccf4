/*
 * Raises the mission's value by one per OnGameplayGiftClaimed, whichever gift it carries;
 * AddEvents and RemoveEvents have to attach and detach the same method.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts gifts that were opened.</summary>
public sealed class MissionGameplayGift : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnGameplayGiftClaimed += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnGameplayGiftClaimed -= Count;
    }

    private void Count(GameplayGift gift) => IncreaseValue(1);
}
