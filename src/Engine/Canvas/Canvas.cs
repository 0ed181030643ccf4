using System.Numerics;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>
/// Draws the graphics below its object in the order of the tree. The outermost one fills the screen;
/// one inside another may be sorted on its own.
/// </summary>
[ExecutionOrder(-1000)]
public sealed class Canvas : Component
{
    public const float Width = CanvasFit.CanvasWidth;
    public const float Height = CanvasFit.CanvasHeight;

    /// <summary>A sprite with this many pixels per unit covers one canvas unit with each pixel.</summary>
    public const float ReferencePixelsPerUnit = 100;

    private List<CanvasStep> m_steps = [];
    private SceneCamera? m_worldCamera;
    private bool m_overridesSorting;
    private int m_layer = SortingLayers.Default;
    private int m_order;

    /// <summary>
    /// Without a camera the canvas lies over everything that cameras show. With one it lies in that camera's world,
    /// sorted among what else is there.
    /// </summary>
    public SceneCamera? WorldCamera
    {
        get => Root.m_worldCamera is { IsDestroyed: false } camera ? camera : null;
        set
        {
            m_worldCamera = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>Sorts a canvas inside another by its own layer and order; masks above don't cut it then.</summary>
    public bool OverridesSorting
    {
        get => m_overridesSorting;
        set
        {
            if (m_overridesSorting == value)
                return;
            m_overridesSorting = value;
            Stage.MarkTreeChanged();
            if (IsActiveAndEnabled)
                Mask.TellStencilChanged(Object);
        }
    }

    public string SortingLayer
    {
        get => SortingLayers.Names[m_layer];
        set
        {
            m_layer = SortingLayers.IndexOf(value);
            Stage.MarkTreeChanged();
        }
    }

    public int SortingOrder
    {
        get => m_order;
        set
        {
            m_order = value;
            Stage.MarkTreeChanged();
        }
    }

    /// <summary>Whether graphics lay their edges on whole screen pixels.</summary>
    public bool SnapsToPixels { get; set; }

    public bool IsRoot => Outer is null;

    /// <summary>The outermost canvas that this one lies in.</summary>
    public Canvas Root => Outer?.Root ?? this;

    /// <summary>Whether it is sorted on its own, as every outermost one is.</summary>
    public bool SortsItself => m_overridesSorting || IsRoot;

    /// <summary>Screen pixels a unit.</summary>
    public float ScaleFactor => Stage.Display.Scale;

    internal int LayerIndex => m_layer;

    internal ReadOnlySpan<CanvasStep> Steps => CollectionsMarshal.AsSpan(m_steps);

    private Canvas? Outer => Object.Parent?.GetInParents<Canvas>();

    /// <summary>From the place of a pointer to the world that the canvas lies in.</summary>
    public Vector2 ScreenToWorld(Vector2 point) => WorldCamera is { } camera ? camera.CanvasToWorld(point) : point;

    public Vector2 WorldToScreen(Vector2 point) => WorldCamera is { } camera ? camera.WorldToCanvas(point) : point;

    /// <summary>The nearest point of an object's space that lies on a whole screen pixel.</summary>
    public Vector2 Snap(Vector2 point, Transform space)
    {
        var scale = ScaleFactor;
        var place = WorldToScreen(space.LocalToWorld(point)) * scale;
        place = new Vector2(MathF.Round(place.X), MathF.Round(place.Y));
        return space.WorldToLocal(ScreenToWorld(place / scale));
    }

    /// <summary>An object's area with its corners on whole screen pixels.</summary>
    public Rect Snap(RectTransform space)
    {
        var area = space.Rect;
        return Engine.Rect.FromCorners(Snap(area.Min, space), Snap(area.Max, space));
    }

    internal void ClearSteps() => m_steps.Clear();

    internal void Add(in CanvasStep step) => m_steps.Add(step);

    protected internal override void OnCloned() => m_steps = [];

    protected override void OnEnable()
    {
        if (IsRoot)
        {
            Rect.Size = new Vector2(Width, Height);
            Rect.Pivot = new Vector2(0.5f);
            Rect.Position = Vector2.Zero;
        }
        FollowSorting();
    }

    protected override void OnDisable() => FollowSorting();

    private void FollowSorting()
    {
        Stage.MarkTreeChanged();
        if (m_overridesSorting)
            Mask.TellStencilChanged(Object);
    }
}
