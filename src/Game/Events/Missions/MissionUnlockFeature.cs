namespace CrumbClub.Game.Events;

/// <summary>Is done as soon as there is something new to find.</summary>
public sealed class MissionUnlockFeature : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        IncreaseValue(1);
    }
}
