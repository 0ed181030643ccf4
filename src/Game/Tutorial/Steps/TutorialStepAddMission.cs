using System.Collections;
using CrumbClub.Game.Events;

namespace CrumbClub.Game.Tutorial;

/// <summary>Puts one more mission on the list of the day.</summary>
public sealed class TutorialStepAddMission : TutorialStep
{
    public string MissionID { get; init; } = "";

    public override IEnumerator OnStep()
    {
        LimitedTimeEventsManager.Instance?.CurrentDailyEvent?.AddNewMission(MissionID);
        yield return null;
    }
}
