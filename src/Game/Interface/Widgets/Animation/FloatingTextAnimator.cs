using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>A text that drifts away and fades each time it is triggered.</summary>
public sealed class FloatingTextAnimator : Component
{
    private float m_time;

    /// <summary>Seconds.</summary>
    public float Duration { get; set; } = 1;

    public CanvasGroup? AlphaGroup { get; set; }

    /// <summary>Where it starts and ends within its parent.</summary>
    public Vector2 Start { get; set; }

    public Vector2 End { get; set; }

    /// <summary>Sets the text and starts.</summary>
    public void Trigger(string text)
    {
        Get<GameText>()!.Text = text;
        Trigger();
    }

    public void Trigger()
    {
        m_time = 0;
        Show(0);
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        m_time += Stage.Time.Delta;
        Show(m_time / Duration);
        if (m_time >= Duration)
            Object.SetActive(false);
    }

    private void Show(float share)
    {
        Transform.LocalPosition = Vector2.Lerp(Start, End, Math.Clamp(share, 0, 1));
        if (AlphaGroup != null)
            AlphaGroup.Alpha = 1 - share;
    }
}
