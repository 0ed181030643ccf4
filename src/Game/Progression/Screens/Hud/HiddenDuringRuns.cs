using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Puts away what means nothing during a donut run, which has a panel of its own.</summary>
internal sealed class HiddenDuringRuns : Component
{
    private readonly List<SceneObject> m_groups = [];

    /// <summary>An area as large as the screen. Whoever shows and hides single things on it isn't disturbed.</summary>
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
