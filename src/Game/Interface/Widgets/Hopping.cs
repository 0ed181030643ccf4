using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Makes something jump now and then to be noticed.</summary>
public sealed class Hopping : Component
{
    private const float c_seconds = 1.4f;

    private static readonly Curve s_width = new(new(0, 1), new(0.08f, 1.07f), new(0.2f, 0.95f), new(0.36f, 1.06f), new(0.48f, 1));
    private static readonly Curve s_height = new(new(0, 1), new(0.08f, 0.9f), new(0.2f, 1.08f), new(0.36f, 0.93f), new(0.48f, 1));

    private float m_time;

    protected override void OnEnable() => m_time = 0;

    protected override void OnDisable() => Transform.LocalScale = Vector2.One;

    protected override void OnUpdate()
    {
        m_time = (m_time + Stage.Time.Delta / c_seconds) % 1;
        Transform.LocalScale = new Vector2(s_width.Evaluate(m_time), s_height.Evaluate(m_time));
    }
}
