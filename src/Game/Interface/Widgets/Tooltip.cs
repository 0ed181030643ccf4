using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Says what a button without a text is for, when the mouse rests on it or a finger stays.</summary>
public sealed class Tooltip : Component, IPointerEnterHandler, IPointerExitHandler, IPointerUpHandler
{
    private const float c_restSeconds = 0.35f;
    private const float c_distance = 46;
    private const float c_margin = 24;
    private const float c_widest = 420;

    private static readonly Padding s_margins = new(30, 30, 24, 36);

    private SceneObject? m_bubble;
    private float m_restedSeconds;
    private bool m_isOver;

    /// <summary>What the button is called.</summary>
    public string Title { get; set; } = "";

    /// <summary>What it does, if the name doesn't say it.</summary>
    public string Text { get; set; } = "";

    /// <summary>Provides a line that differs each time, already in the player's language.</summary>
    public Func<string>? News { get; set; }

    public void OnPointerEnter(PointerEvent pointer)
    {
        m_isOver = true;
        m_restedSeconds = 0;
    }

    public void OnPointerExit(PointerEvent pointer) => Hide();

    public void OnPointerUp(PointerEvent pointer) => Hide();

    protected override void OnDisable() => Hide();

    protected override void OnUpdate()
    {
        if (!m_isOver || m_bubble != null)
            return;
        m_restedSeconds += Stage.Time.Delta;
        if (m_restedSeconds >= c_restSeconds)
            Show();
    }

    private void Hide()
    {
        m_isOver = false;
        m_bubble?.Destroy();
        m_bubble = null;
    }

    private void Show()
    {
        // On the outermost canvas nothing cuts it off.
        var canvas = Object.GetInParents<Canvas>()!.Root;
        m_bubble = Kit.Piece(canvas.Object, 0, 0, c_widest, 0, "speech_bubble").Object;
        Kit.Label(m_bubble, 0, 0, c_widest, 0, TextLook.Bold(32), Title);
        if (Text.Length > 0)
            Kit.Label(m_bubble, 0, 0, c_widest, 0, TextLook.Reading(TextLook.Small).Soft, Text).BestFit = false;
        if (News is { } news)
            Kit.Label(m_bubble, 0, 0, c_widest, 0, TextLook.Reading(TextLook.Small).Soft).Text = news();
        Kit.Hug<VerticalLayoutGroup>(m_bubble, s_margins);
        Stage.CanvasUpdates.LayOutNow(m_bubble);
        Place(canvas, m_bubble.Rect);
    }

    private void Place(Canvas canvas, RectTransform bubble)
    {
        var (area, half) = (canvas.Rect.Size, bubble.Size / 2);
        var button = RectTransformUtils.GetCanvasSpaceRect(Rect, canvas);
        var x = Math.Clamp(button.Centre.X, c_margin + half.X, area.X - c_margin - half.X);
        var y = button.YMax + c_distance + half.Y;
        var isBelow = y + half.Y > area.Y - c_margin;
        if (isBelow)
            y = button.Y - c_distance - half.Y;
        bubble.Position = new Vector2(x, y) - area / 2;

        var tail = Kit.Icon(bubble.Object, 0, 0, 72, "speech_tail").Transform;
        tail.Position = bubble.Position + new Vector2(button.Centre.X - x, isBelow ? half.Y + 4 : -half.Y - 12);
        tail.Object.Add<LayoutElement>().IgnoresLayout = true;
        if (isBelow)
            tail.LocalScale *= new Vector2(1, -1);
    }
}
