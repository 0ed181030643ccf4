using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Turns its object for ever.</summary>
public sealed class RaysRotator : Component
{
    private float m_rotationSpeed = 10;

    /// <summary>Degrees a second.</summary>
    public void SetSpeed(float speed) => m_rotationSpeed = speed;

    protected override void OnUpdate() => Transform.LocalRotation += m_rotationSpeed * Stage.Time.Delta;
}
