using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Turns without end.</summary>
public sealed class RaysRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; private set; } = 6;

    public void SetSpeed(float speed) => RotationSpeed = speed;

    protected override void OnUpdate() => Transform.LocalRotation += RotationSpeed * Stage.Time.Delta;
}
