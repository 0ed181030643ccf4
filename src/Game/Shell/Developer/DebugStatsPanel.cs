using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Has the live figures on it follow the game while it is shown.</summary>
public sealed class DebugStatsPanel : Component
{
    private readonly List<DebugStatViewer> m_debugStatViewers = [];

    protected override void OnEnable()
    {
        Object.GetAllInChildren(m_debugStatViewers);
        foreach (var viewer in m_debugStatViewers)
        {
            viewer.Init();
            viewer.Refresh();
        }
    }

    protected override void OnDisable()
    {
        m_debugStatViewers.ForEach(static viewer => viewer.Shutdown());
        m_debugStatViewers.Clear();
    }
}
