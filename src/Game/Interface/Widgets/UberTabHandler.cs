using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>A bar of tabs, of which one is open.</summary>
public sealed class UberTabHandler : Component
{
    private readonly List<UberTab> m_tabs = [];
    private UberTab? m_defaultTab;
    private UberTab? m_activeTab;

    public event Action<UberTab, int>? OnTabOpened;

    /// <summary>Shown again, the bar keeps the tab that was open.</summary>
    public bool RememberLastActiveTab { get; set; }

    /// <summary>The place of the tab opened last, or -1.</summary>
    public int GetOpenTab { get; private set; } = -1;

    /// <summary>The tab's place in the bar; 0 for one that isn't in it.</summary>
    public int GetTabIndex(UberTab tab) => Math.Max(0, m_tabs.IndexOf(tab));

    /// <summary>Opens a tab and raises <see cref="OnTabOpened"/>.</summary>
    public void OnTabPressed(UberTab tab)
    {
        m_activeTab = tab;
        GetOpenTab = GetTabIndex(tab);
        foreach (var other in m_tabs)
            other.OpenTab(tab);
        OnTabOpened?.Invoke(tab, GetOpenTab);
        for (var i = 0; i < m_tabs.Count; i++)
            m_tabs[i].ToggleSeperatorLines(HasLineBefore(i), HasLineBehind(i));
    }

    /// <summary>Shows a tab without raising <see cref="OnTabOpened"/> or changing <see cref="GetOpenTab"/>.</summary>
    public void OnTabPressed(int index)
    {
        var tab = m_tabs[index];
        foreach (var other in m_tabs)
            other.OpenTab(tab);
    }

    /// <summary>The tab that is open whenever the bar is shown.</summary>
    public void SetDefaultTab(UberTab? tab) => m_defaultTab = tab;

    public void SetDefaultTab(int index) => m_defaultTab = index >= 0 && index < m_tabs.Count ? m_tabs[index] : null;

    public void AddTabToHandler(UberTab tab, bool isDefault)
    {
        m_tabs.Add(tab);
        tab.SetHandler(this);
        if (isDefault)
            m_defaultTab = tab;
    }

    protected override void OnEnable()
    {
        if (m_defaultTab != null && !(RememberLastActiveTab && m_activeTab != null))
            OnTabPressed(m_defaultTab);
    }

    // No line touches the open tab or a disabled one.
    private bool HasLineBefore(int index) => !IsOpenOrDisabled(index) && !IsOpenOrDisabled(index - 1);

    private bool HasLineBehind(int index) => !IsOpenOrDisabled(index) && !IsOpenOrDisabled(index + 1);

    private bool IsOpenOrDisabled(int index) =>
        index >= 0 && index < m_tabs.Count
        && (m_tabs[index] == m_activeTab || m_tabs[index].ButtonState == ButtonState.Disabled);
}
