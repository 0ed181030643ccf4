namespace CrumbClub.Game.Events;

/// <summary>The player has found the missions, which is all it asks for.</summary>
public sealed class MissionUnlockMissions : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        IncreaseValue(1);
    }
}
