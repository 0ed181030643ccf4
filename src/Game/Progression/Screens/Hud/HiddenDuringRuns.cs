using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Hides its groups during a donut run, which has a panel of its own.</summary>
internal sealed class HiddenDuringRuns : Component
{
    private readonly List<SceneObject> m_groups = [];

    /// <summary>A full-screen group. Hiding it doesn't touch the active state of the objects on it.</summary>
    public SceneObject NewGroup()
    {
        var group = Kit.Fill(Object, "OutsideRuns");
        m_groups.Add(group);
        return group;
    }

    protected override void OnEnable() => App.GameEventManager.OnModeChangeStarted += Refresh;

    protected override void OnDisable() => App.GameEventManager.OnModeChangeStarted -= Refresh;

    private void Refresh(ModeType mode, ModeType previous, LimitedTimeEvent? lte) =>
        m_groups.ForEach(group => group.SetActive(mode != ModeType.DailyDonut));
}
