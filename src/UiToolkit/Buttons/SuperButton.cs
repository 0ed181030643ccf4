using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// A button composed of the visuals in its configuration that fit its type and have their content set. Changes within a
/// frame are applied together in its late update.
/// </summary>
public class SuperButton : Button
{
    private readonly List<ISuperButtonContent> m_contents = [];
    private readonly List<ISuperButtonContent> m_pendingContents = [];
    private SuperButtonVisual.SelectionState m_currentState;
    private SuperButtonVisual.SelectionState m_nextState;
    private int m_type;
    private SuperButtonConfig? m_config;

    /// <summary>The configuration's templates and, at the same indices, the copies in use; null for a visual that isn't shown.</summary>
    private List<SuperButtonVisual> m_activeVisualPrefabs = [];
    private List<SuperButtonVisual?> m_activeVisualInstances = [];
    private bool m_isFirstFrame = true;
    private bool m_refreshVisual;

    /// <summary>A button without one works, but shows nothing.</summary>
    public SuperButtonConfig? Config
    {
        get => m_config;
        set
        {
            if (ReferenceEquals(m_config, value))
                return;
            m_config = value;
            m_refreshVisual = true;
        }
    }

    /// <summary>One of <see cref="SuperButtonType"/>, or the game's own.</summary>
    public int Type
    {
        get => m_type;
        set
        {
            if (m_type == value)
                return;
            m_type = value;
            m_refreshVisual = true;
        }
    }

    /// <summary>Sets a text, a picture or other content, in place of the previous content of the same type.</summary>
    public void SetContent(ISuperButtonContent content) => m_pendingContents.Add(content);

    public void UnsetContent<T>() where T : ISuperButtonContent
    {
        using (var applied = new ListUtils.FastRemoveScope<ISuperButtonContent>(m_contents))
        {
            while (applied.GetNext(out var content))
            {
                if (content.GetType() != typeof(T))
                    continue;
                applied.RemoveCurrent();
                m_refreshVisual = true;
            }
        }
        m_pendingContents.FastRemoveAll(static content => content.GetType() == typeof(T));
    }

    public void ClearContent()
    {
        m_refreshVisual |= m_contents.Count > 0;
        m_contents.Clear();
        m_pendingContents.Clear();
    }

    private protected void SetState(SuperButtonVisual.SelectionState state) => m_nextState = state;

    private protected static SuperButtonVisual.SelectionState FlagOf(SelectionState state) =>
        (SuperButtonVisual.SelectionState)(1 << (int)state);

    protected override void OnStateChanged(SelectionState state, bool isImmediate) => SetState(FlagOf(state));

    protected override void OnEnable()
    {
        m_isFirstFrame = true;
        base.OnEnable();
        RefreshVisuals();
    }

    protected override void OnLateUpdate()
    {
        if (m_pendingContents.Count > 0)
            ApplyPendingContent();
        if (m_refreshVisual)
            RefreshVisuals();
        if (m_currentState != m_nextState)
        {
            m_currentState = m_nextState;
            foreach (var visual in m_activeVisualInstances)
                visual?.OnSelectionStateChanged(m_currentState, m_type, m_isFirstFrame);
        }
        m_isFirstFrame = false;
    }

    protected override void OnDestroy()
    {
        foreach (var visual in m_activeVisualInstances)
            Despawn(visual);
    }

    private static void Despawn(SuperButtonVisual? visual)
    {
        if (visual != null && ObjectPoolManager.Exists)
            ObjectPoolManager.Instance.DespawnPoolable(visual);
    }

    private void ApplyPendingContent()
    {
        foreach (var content in m_pendingContents)
        {
            var index = m_contents.FindIndex(applied => applied.GetType() == content.GetType());
            if (index >= 0)
            {
                m_contents[index] = content;
                continue;
            }
            m_contents.Add(content);
            m_refreshVisual = true;
        }

        if (!m_refreshVisual)
        {
            // Handlers take the first they find, which must be the last that was set.
            m_pendingContents.Reverse();
            foreach (var visual in m_activeVisualInstances)
                visual?.ApplyContent(m_pendingContents);
        }
        m_pendingContents.Clear();
    }

    private void RefreshVisuals()
    {
        var last = m_activeVisualInstances;
        var templates = m_config?.SortedVisuals ?? [];
        m_activeVisualInstances = ListPool<SuperButtonVisual?>.Get();
        var nextSibling = 0;
        foreach (var template in templates)
        {
            if (template == null || !template.CanShowVisual(1 << m_type, m_contents))
            {
                m_activeVisualInstances.Add(null);
                continue;
            }
            var visual = Take(last, m_activeVisualPrefabs.IndexOf(template))
                ?? ObjectPoolManager.Instance.SpawnPoolable(template, Object);
            m_activeVisualInstances.Add(visual);
            if (visual is not null && visual.Object.SiblingIndex != nextSibling)
                visual.Object.SiblingIndex = nextSibling;
            nextSibling++;
        }

        foreach (var visual in last)
            Despawn(visual);
        ListPool<SuperButtonVisual?>.Release(last);
        m_activeVisualPrefabs = templates;
        foreach (var visual in m_activeVisualInstances)
            visual?.ApplyContent(m_contents);
        m_refreshVisual = false;
        m_currentState = SuperButtonVisual.SelectionState.None;
    }

    /// <summary>Removes a copy that is still in use from the list, to keep it; null if there is none.</summary>
    private static SuperButtonVisual? Take(List<SuperButtonVisual?> visuals, int index)
    {
        if (index < 0 || visuals[index] is not { IsDestroyed: false } visual)
            return null;
        visuals[index] = null;
        return visual;
    }
}
