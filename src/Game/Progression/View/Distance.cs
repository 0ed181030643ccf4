using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Parallax: follows the camera's height by a share, from 0 (fixed in the world) to 1 (fixed on the screen).</summary>
internal sealed class Distance : Component
{
    public float Share { get; set; }

    protected override void OnLateUpdate()
    {
        if (GameCamera.Instance?.Camera is { } camera)
            Transform.Position = new Vector2(0, camera.Transform.Position.Y * Share);
    }
}
