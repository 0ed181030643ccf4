using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Keeps something on a canvas over a place in the world.</summary>
internal sealed class WorldAnchor : Component
{
    public Vector2 Place { get; set; }

    protected override void OnLateUpdate()
    {
        if (GameCamera.Instance?.Camera is { } camera)
            Transform.Position = camera.WorldToCanvas(Place);
    }
}
