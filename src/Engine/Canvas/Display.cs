using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Turns the scene tree into the picture: what the cameras see, then the canvases over it.</summary>
public sealed class Display
{
    private readonly Stage m_stage;
    private readonly SortedScope m_world = new();
    private readonly List<SceneCamera> m_cameras = [];
    private readonly List<CanvasGroup> m_groups = [];
    private readonly List<RectMask> m_masks = [];
    private int m_treeVersion = -1;
    private float m_scale = 1;
    private float m_windowScale = 1;
    private float m_largestScale = float.MaxValue;

    internal Display(Stage stage)
    {
        m_stage = stage;
        stage.AddSystem(FramePhase.Draw, Draw);
    }

    /// <summary>The last picture; filled anew in the draw phase, before the systems added there later.</summary>
    public DrawList Picture { get; } = new();

    /// <summary>Pixels per canvas unit for which graphics are built. A change rebuilds all of them.</summary>
    public float Scale
    {
        get => m_scale;
        private set
        {
            if (m_scale == value)
                return;
            m_scale = value;
            RemakeGraphics();
        }
    }

    /// <summary>How often all graphics had to be rebuilt. Inactive ones compare it when they are enabled, and catch up.</summary>
    internal int RemakeCount { get; private set; }

    /// <summary>Pixels a canvas unit in the window.</summary>
    public float WindowScale
    {
        get => m_windowScale;
        set
        {
            m_windowScale = value;
            Scale = Math.Min(m_windowScale, m_largestScale);
        }
    }

    /// <summary>Keeps graphics from being made any finer, however large the window is.</summary>
    public float LargestScale
    {
        get => m_largestScale;
        set
        {
            m_largestScale = value;
            Scale = Math.Min(m_windowScale, m_largestScale);
        }
    }

    /// <summary>How many pictures have been drawn.</summary>
    public long PictureCount { get; private set; }

    /// <summary>From back to front. Reading <see cref="Content"/> brings the list up to date.</summary>
    internal List<SceneCamera> Cameras => m_cameras;

    /// <summary>Canvases and things of the world from back to front.</summary>
    internal ReadOnlySpan<SortedScope.Item> Content
    {
        get
        {
            Arrange();
            return m_world.Items;
        }
    }

    internal void RemakeGraphics()
    {
        RemakeCount++;
        var graphics = new List<Graphic>();
        m_stage.FindAll(graphics);
        foreach (var graphic in graphics)
            graphic.MarkAllDirty();
        m_stage.MarkPictureChanged();
    }

    private void Draw()
    {
        Arrange();
        foreach (var group in m_groups)
            group.Refresh();
        foreach (var mask in m_masks)
            mask.Refresh();

        PictureCount++;
        Picture.Clear();
        foreach (var camera in m_cameras)
        {
            Picture.View = camera.View;
            Draw(m_world, camera);
        }
        Picture.View = Matrix3x2.Identity;
        Draw(m_world, null);
    }

    private void Draw(SortedScope scope, SceneCamera? camera)
    {
        foreach (ref readonly var item in scope.Items)
        {
            switch (item.Content)
            {
                case Canvas canvas when ReferenceEquals(canvas.WorldCamera, camera):
                    Draw(canvas);
                    break;
                case Visual visual when camera is not null && camera.Sees(visual.Object):
                    visual.Draw(Picture, Colour.White, null);
                    break;
                case SortingGroup group when camera is not null:
                    Draw(group.Content, camera);
                    break;
            }
        }
    }

    private void Draw(Canvas canvas)
    {
        foreach (ref readonly var step in canvas.Steps)
        {
            var clip = step.Mask?.Clip;
            if (step.IsPop)
                ((CanvasRenderer)step.Visual).DrawPop(Picture, clip);
            else
                step.Visual.Draw(Picture, new Colour(1, 1, 1, step.Group?.FullAlpha ?? 1), clip);
        }
    }

    private void Arrange()
    {
        if (m_treeVersion == m_stage.TreeVersion)
            return;
        m_treeVersion = m_stage.TreeVersion;
        m_world.Clear();
        m_cameras.Clear();
        m_groups.Clear();
        m_masks.Clear();
        foreach (var root in m_stage.RootList)
            Collect(root, new Surroundings { Scope = m_world });
        m_world.Sort();
        m_cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
    }

    private void Collect(SceneObject node, Surroundings around)
    {
        if (!node.ActiveInHierarchy)
            return;
        var mask = around.Mask;
        SortingGroup? opened = null;
        var visuals = 0;
        foreach (var component in node.Components)
        {
            if (!component.IsActiveAndEnabled)
                continue;
            switch (component)
            {
                case Visual:
                    visuals++;
                    break;
                case Canvas canvas:
                    canvas.ClearSteps();
                    if (around.Canvas is not null && !canvas.OverridesSorting)
                        break;
                    around.Canvas = canvas;
                    around.Mask = mask = null;
                    m_world.Add(canvas, canvas.LayerIndex, canvas.SortingOrder);
                    break;
                case CanvasGroup group:
                    group.Outer = around.Group;
                    around.Group = group;
                    m_groups.Add(group);
                    break;
                case RectMask rectMask:
                    rectMask.Outer = mask;
                    around.Mask = rectMask;
                    m_masks.Add(rectMask);
                    break;
                case SortingGroup group when around.Canvas is null:
                    opened = group;
                    group.Content.Clear();
                    around.Scope.Add(group, group.LayerIndex, group.SortingOrder);
                    around.Scope = group.Content;
                    break;
                case SceneCamera camera:
                    m_cameras.Add(camera);
                    break;
            }
        }

        CanvasRenderer? popped = null;
        if (visuals > 0)
            popped = AddVisuals(node, around, mask);
        foreach (var child in node.ChildList)
            Collect(child, around);
        if (popped is not null)
            around.Canvas!.Add(new CanvasStep(popped, null, mask, IsPop: true));
        opened?.Content.Sort();
    }

    /// <summary>A mask does not cut the visuals on its own object. Returns one that is drawn again after the children.</summary>
    private static CanvasRenderer? AddVisuals(SceneObject node, in Surroundings around, RectMask? mask)
    {
        CanvasRenderer? popped = null;
        foreach (var component in node.Components)
        {
            if (component is not Visual { IsActiveAndEnabled: true } visual)
                continue;
            if (around.Canvas is { } canvas)
            {
                var cut = visual is CanvasRenderer { Graphic.IsMaskable: false } ? null : mask;
                canvas.Add(new CanvasStep(visual, around.Group, cut, IsPop: false));
                if (visual is CanvasRenderer { PopMaterials.IsEmpty: false } renderer)
                    popped = renderer;
            }
            else if (visual is WorldVisual sorted)
            {
                around.Scope.Add(sorted, sorted.LayerIndex, sorted.SortingOrder);
            }
        }
        return popped;
    }

    /// <summary>What a node of the tree inherits from those above it.</summary>
    private struct Surroundings
    {
        public SortedScope Scope;
        public Canvas? Canvas;
        public CanvasGroup? Group;
        public RectMask? Mask;
    }
}
