using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Presses something together for a moment, as after a jump or in surprise. It keeps its area.</summary>
internal static class Squash
{
    private const float c_seconds = 0.18f;
    private const float c_height = 0.95f;

    public static void Play(SceneObject thing) =>
        thing.Stage.Motions.Play(thing, c_seconds, way => Show(thing, float.Lerp(c_height, 1, way)), Easing.OutBack);

    private static void Show(SceneObject thing, float height) =>
        thing.Transform.ScaleTo(new Vector2(1 / height, height));
}
