namespace CrumbClub.Game.Events;

/// <summary>Completed as soon as it is added: it only asks the player to find the missions.</summary>
public sealed class MissionUnlockMissions : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        IncreaseValue(1);
    }
}
