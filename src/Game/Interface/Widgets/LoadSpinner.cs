using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Turns as long as something is awaited.</summary>
public sealed class LoadSpinner : Component
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; set; } = 450;

    protected override void OnUpdate() => Transform.LocalRotation -= RotationSpeed * Stage.Time.Delta;
}
