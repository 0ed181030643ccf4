using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Keeps a gradient rotating.</summary>
public sealed class UIGradientRotator : Component
{
    public GradientEffect? Gradient { get; set; }

    /// <summary>Degrees a second.</summary>
    public float GradientRotationSpeed { get; set; }

    protected override void OnEnable()
    {
        if (Gradient == null)
            Enabled = false;
    }

    protected override void OnUpdate()
    {
        var angle = Gradient!.Rotation + Stage.Time.Delta * GradientRotationSpeed;
        Gradient.Rotation = angle > 180 ? -180 : angle;
    }
}
