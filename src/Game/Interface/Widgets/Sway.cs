using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Swings something gently around its place on a screen, for ever.</summary>
public sealed class Sway : Component
{
    private Vector2 m_place;
    private float m_time;
    private float m_held;

    /// <summary>Degrees to either side.</summary>
    public float Angle { get; set; }

    /// <summary>How far up and down.</summary>
    public float Rise { get; set; }

    public float Seconds { get; set; } = 3;

    protected override void OnWake() => m_place = Rect.AnchoredPosition;

    protected override void OnUpdate()
    {
        var seconds = Stage.Time.Delta;
        if (Stage.Pace.Holds(ref m_held, ref seconds))
            return;
        m_time += seconds;
        var turn = m_time / Seconds * MathF.Tau;
        Transform.LocalRotation = Angle * MathF.Sin(turn);
        if (Rise > 0)
            Rect.AnchoredPosition = m_place + new Vector2(0, Rise * MathF.Sin(turn * 1.3f));
    }
}
