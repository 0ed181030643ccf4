using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Keeps something on a canvas over a thing of the world.</summary>
internal sealed class WorldAnchor : Component
{
    public SceneObject Thing { get; set; } = null!;

    /// <summary>How far above the thing, in units of the world.</summary>
    public float Height { get; set; }

    protected override void OnLateUpdate()
    {
        if (GameCamera.Instance?.Camera is { } camera && Thing is { } thing)
            Transform.Position = camera.WorldToCanvas(thing.Transform.Position + new Vector2(0, Height));
    }
}
