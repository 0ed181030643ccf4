using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Says what a button without a text is for, when the mouse rests on it or a finger stays.</summary>
public sealed class Tooltip : Component, IPointerEnterHandler, IPointerExitHandler, IPointerUpHandler
{
    private const float c_restSeconds = 0.35f;
    private const float c_distance = 46;
    private const float c_margin = 24;
    private const float c_padding = 30;
    private const float c_widest = 420;
    private const float c_titleHeight = 42;
    private const float c_lineHeight = 38;
    private const float c_lip = 12;

    private SceneObject? m_bubble;
    private float m_restedSeconds;
    private bool m_isOver;

    /// <summary>What the button is called.</summary>
    public string Title { get; set; } = "";

    /// <summary>What it does, if the name doesn't say it.</summary>
    public string Text { get; set; } = "";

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
        var canvas = Object.GetInParents<Canvas>()!.Root.Object;
        m_bubble = Kit.Piece(canvas, 0, 0, c_widest, 200, "speech_bubble").Object;
        var title = Kit.Label(m_bubble, 0, 0, c_widest - 2 * c_padding, c_titleHeight, TextLook.Bold(32), Title);
        var width = title.PreferredWidth;
        var lines = 0f;
        if (Text.Length > 0)
        {
            var text = Kit.Label(
                m_bubble, c_padding, c_padding + c_titleHeight, c_widest - 2 * c_padding, c_lineHeight,
                TextLook.Reading(TextLook.Small).Soft, Text, Alignment.UpperCentre);
            text.BestFit = false;
            lines = MathF.Ceiling(text.PreferredHeight);
            width = Math.Max(width, Math.Min(text.PreferredWidth, c_widest - 2 * c_padding));
            text.Rect.PlaceFromTop(c_padding, c_padding - 6 + c_titleHeight, width, lines);
        }

        title.Rect.PlaceFromTop(c_padding, c_padding - 6, width, c_titleHeight);
        Place(canvas, new Vector2(width + 2 * c_padding, c_titleHeight + lines + 2 * c_padding - 12 + c_lip));
    }

    private void Place(SceneObject canvas, Vector2 size)
    {
        var area = canvas.Rect.Size;
        var top = canvas.Transform.WorldToLocal(Transform.LocalToWorld(new Vector2(Rect.Rect.Centre.X, Rect.Rect.YMax)));
        var (centre, upper) = (top.X + area.X / 2, area.Y / 2 - top.Y);
        var x = Math.Clamp(centre - size.X / 2, c_margin, area.X - c_margin - size.X);
        var y = upper - c_distance - size.Y;
        var isBelow = y < c_margin;
        if (isBelow)
            y = upper + Rect.Size.Y + c_distance;
        m_bubble!.Rect.PlaceFromTop(x, y, size.X, size.Y);
        var tail = Kit.Icon(m_bubble, centre - x, isBelow ? -4 : size.Y + 12, 72, "speech_tail");
        if (isBelow)
            tail.Transform.LocalScale *= new Vector2(1, -1);
    }
}
