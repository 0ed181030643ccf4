using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Lets far things follow the camera: 0 stands in the world, 1 stands still in the picture.</summary>
internal sealed class Distance : Component
{
    public float Share { get; set; }

    protected override void OnLateUpdate()
    {
        if (GameCamera.Instance?.Camera is { } camera)
            Transform.Position = new Vector2(0, camera.Transform.Position.Y * Share);
    }
}
