namespace CrumbClub.Game.Events;

/// <summary>Completed as soon as it is added.</summary>
public sealed class MissionUnlockFeature : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        IncreaseValue(1);
    }
}
