using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts powers that the player has used, not those that a hired cat's trick sets off.</summary>
public sealed class MissionCastSkills : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnSkillApplied += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnSkillApplied -= Count;
    }

    private void Count(Skill skill, bool castByPlayer)
    {
        if (castByPlayer)
            IncreaseValue(1);
    }
}
