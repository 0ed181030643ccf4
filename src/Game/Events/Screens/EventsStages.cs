using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>Shows above the sheet the scene of the page that is open on it; scenes fade over each other.</summary>
public sealed class EventsStages : Component
{
    private const float c_seconds = 0.15f;

    private readonly List<(SceneObject Page, CanvasGroup Stage)> m_stages = [];
    private int m_shown = -1;

    /// <summary>A new scene, as wide as the canvas, for a page.</summary>
    public SceneObject Add(SceneObject page)
    {
        var stage = Kit.Fill(Object, $"{page.Name}Stage");
        m_stages.Add((page, stage.Add<CanvasGroup>()));
        stage.SetActive(false);
        return stage;
    }

    protected override void OnEnable()
    {
        m_shown = -1;
        m_stages.ForEach(static entry => entry.Stage.Object.SetActive(false));
    }

    protected override void OnUpdate()
    {
        var open = m_stages.FindIndex(static entry => entry.Page.ActiveSelf);
        if (open < 0)
            return;
        var stage = m_stages[open].Stage;
        if (open != m_shown)
        {
            stage.Alpha = m_shown < 0 ? 1 : 0;
            m_shown = open;
            stage.Object.SiblingIndex = m_stages.Count - 1;
            stage.Object.SetActive(true);
        }

        if (stage.Alpha < 1)
            stage.Alpha = Math.Min(1, stage.Alpha + Stage.Time.Delta / c_seconds);
        else
            HideOthers();
    }

    private void HideOthers()
    {
        for (var i = 0; i < m_stages.Count; i++)
        {
            if (i != m_shown)
                m_stages[i].Stage.Object.SetActive(false);
        }
    }
}
