namespace CrumbClub.Engine;

/// <summary>What must be laid out or rebuilt before the next picture.</summary>
public sealed class CanvasUpdates
{
    private readonly Stage m_stage;
    private readonly LayoutQueue m_layouts;
    private readonly HashSet<Graphic> m_queued = [];
    private readonly HashSet<Graphic> m_waiting = [];
    private List<Graphic> m_graphics = [];
    private List<Graphic> m_current = [];

    internal CanvasUpdates(Stage stage)
    {
        m_stage = stage;
        m_layouts = new LayoutQueue(stage);
        stage.AddSystem(FramePhase.Layout, LayOut);
        stage.AddSystem(FramePhase.Rebuild, RebuildGraphics);
    }

    public bool IsRebuildingLayout { get; private set; }

    /// <summary>Has the layout that the object takes part in done again before the next picture.</summary>
    public void MarkLayout(SceneObject sceneObject) => m_layouts.Mark(sceneObject);

    /// <summary>Lays out the object and all below it at once, for code that needs the sizes now.</summary>
    public void LayOutNow(SceneObject sceneObject)
    {
        var wasRebuilding = IsRebuildingLayout;
        IsRebuildingLayout = true;
        LayoutQueue.LayOut(sceneObject);
        IsRebuildingLayout = wasRebuilding;
    }

    /// <summary>A graphic marked while graphics are rebuilt has its turn in the same frame.</summary>
    internal void Enqueue(Graphic graphic)
    {
        if (m_queued.Add(graphic))
            m_graphics.Add(graphic);
    }

    /// <summary>Rebuilds the graphic once its sprites are ready.</summary>
    internal void Await(Graphic graphic) => m_waiting.Add(graphic);

    internal void ShowArrived()
    {
        foreach (var graphic in m_waiting)
            Enqueue(graphic);
        m_waiting.Clear();
        m_stage.MarkPictureChanged();
    }

    private void LayOut()
    {
        IsRebuildingLayout = true;
        m_layouts.Run();
        IsRebuildingLayout = false;
    }

    private void RebuildGraphics()
    {
        m_current.Clear();
        // Labels need three rounds when their font's texture is full, is cleared and has to grow again. There are no more,
        // since two graphics that mark each other would hold up the frame for ever.
        for (var round = 0; round < 3 && m_graphics.Count > 0; round++)
        {
            (m_current, m_graphics) = (m_graphics, m_current);
            m_queued.Clear();
            foreach (var graphic in m_current)
                Rebuild(graphic);
            m_current.Clear();
        }
    }

    private void Rebuild(Graphic graphic)
    {
        try
        {
            graphic.Rebuild();
        }
        catch (Exception exception) when (m_stage.Report(exception, graphic))
        {
        }
    }
}
