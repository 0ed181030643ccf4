using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Tutorial;

/// <summary>
/// Points at the one button that can be pressed, and darkens everything else. A press inside the bright area reaches
/// the button, whatever lies above it; all others are swallowed.
/// </summary>
public sealed class TutorialButtonHighlighter : Component
{
    private const float c_fadeSpeed = 3.3f;
    private const float c_startScale = 6;
    private const float c_endScale = 1;
    private const float c_scaleSpeed = 12.5f;
    private const float c_margin = 26;
    private const float c_edge = 20;
    private const float c_breathSeconds = 1.6f;
    private const float c_breath = 0.03f;

    /// <summary>What the ring itself takes at its widest; the rest of its drawing's edge is empty.</summary>
    private const float c_ring = 16;

    private UberButton? m_button;
    private SceneObject m_darkenParent = null!;
    private CanvasGroup m_darkenCanvasGroup = null!;
    private RectTransform m_unmaskRect = null!;
    private RectTransform m_highlighterImageRect = null!;
    private RectTransform m_touch = null!;
    private ButtonStandIn m_standIn = null!;
    private PointingHand m_hand = null!;
    private float m_currentScale;
    private float m_time;

    public static TutorialButtonHighlighter Create(SceneObject canvas)
    {
        var root = Kit.Fill(canvas, "Highlighter");
        root.SetActive(false);
        var highlighter = root.Add<TutorialButtonHighlighter>();
        highlighter.Build(root);
        return highlighter;
    }

    public void Show(UberButton button, bool darken)
    {
        m_button = m_standIn.Button = button;
        m_currentScale = darken ? c_startScale : c_endScale;
        m_darkenCanvasGroup.Alpha = 0;
        m_darkenParent.SetActive(darken);
        m_time = 0;
        BringIntoView(button);
        Object.SetActive(true);
        Follow(button);
    }

    public void Hide()
    {
        m_button = m_standIn.Button = null;
        Object.SetActive(false);
    }

    /// <summary>After lists have scrolled and layouts have settled.</summary>
    protected override void OnLateUpdate()
    {
        if (m_button == null)
            return;
        var seconds = Stage.Time.Delta;
        m_time += seconds;
        m_currentScale = Math.Max(c_endScale, m_currentScale - seconds * c_scaleSpeed);
        m_darkenCanvasGroup.Alpha += seconds * c_fadeSpeed;
        Follow(m_button);
    }

    private static void BringIntoView(UberButton button)
    {
        if (button.Object.GetInParents<ScrollView>() is not { } list)
            return;
        var lit = LitWith(button);
        var (view, middle) = (list.Viewport.Rect, list.Viewport.WorldToLocal(lit.LocalToWorld(lit.Rect.Centre)));
        var half = lit.Size.Y / 2 + c_margin;
        var way = Math.Max(0, view.Y + half - middle.Y) + Math.Min(0, view.YMax - half - middle.Y);
        list.StopMovement();
        list.Content.AnchoredPosition += new Vector2(0, way);
    }

    private void Follow(UberButton button)
    {
        var (middle, size) = PlaceOf(LitWith(button));
        var (centre, hole) = FitIntoWindow(middle, size + new Vector2(2 * c_margin));
        Put(m_unmaskRect, centre, hole);
        Put(m_touch, centre, hole);
        Put(m_highlighterImageRect, centre, hole + new Vector2(2 * c_edge));
        m_unmaskRect.ScaleTo(m_currentScale);
        m_highlighterImageRect.ScaleTo(m_currentScale * (1 + c_breath / 2 * (1 - MathF.Cos(m_time / c_breathSeconds * MathF.Tau))));
        (middle, size) = PlaceOf(button.Rect);
        m_hand.PointAt(middle, size);
    }

    /// <summary>Smaller beside the window's edges, which would cut the ring off.</summary>
    private static (Vector2 Middle, Vector2 Size) FitIntoWindow(Vector2 middle, Vector2 size)
    {
        var corner = new Vector2(Canvas.Width, Canvas.Height) / 2 - new Vector2(c_ring);
        var (low, high) = (Vector2.Max(middle - size / 2, -corner), Vector2.Min(middle + size / 2, corner));
        return ((low + high) / 2, high - low);
    }

    /// <summary>What the player has to see of a button: the button itself, or the card that it belongs to.</summary>
    internal static RectTransform LitWith(UberButton button) => button.TutorialButtonID?.Card ?? button.Rect;

    /// <summary>Where a part is seen, from the middle of the screen.</summary>
    internal static (Vector2 Middle, Vector2 Size) PlaceOf(RectTransform area)
    {
        var canvas = area.Object.GetInParents<Canvas>();
        var (a, b) = (ToScreen(area.Rect.Min), ToScreen(area.Rect.Max));
        return ((a + b) / 2, Vector2.Abs(b - a));

        Vector2 ToScreen(Vector2 point) => canvas?.WorldToScreen(area.LocalToWorld(point)) ?? area.LocalToWorld(point);
    }

    private static void Put(RectTransform area, Vector2 middle, Vector2 size)
    {
        area.Size = size;
        area.Position = middle;
    }

    private void Build(SceneObject root)
    {
        Kit.Fill(root, "Keeps presses off").Add<HitArea>();
        m_darkenParent = Kit.Fill(root, "Darkness");
        m_darkenCanvasGroup = m_darkenParent.Add<CanvasGroup>();
        var hole = Kit.Spotlight(m_darkenParent, 0, 0, 100, 100);
        m_unmaskRect = hole.Rect;

        var edge = Kit.Piece(root, 0, 0, 100, 100, "lesson_edge");
        m_highlighterImageRect = edge.Rect;
        var touch = Kit.Area(root, 0, 0, 100, 100, "Lesson");
        touch.Add<HitArea>();
        m_standIn = touch.Add<ButtonStandIn>();
        touch.Add<FocusRing>();
        m_touch = touch.Rect;
        foreach (var area in (ReadOnlySpan<RectTransform>)[m_unmaskRect, m_highlighterImageRect, m_touch])
        {
            area.AnchorMin = area.AnchorMax = new Vector2(0.5f);
            area.Pivot = new Vector2(0.5f);
        }

        m_hand = PointingHand.Create(root);
    }
}
