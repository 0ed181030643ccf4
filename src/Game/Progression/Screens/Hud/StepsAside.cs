using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Moves its object out of the cats' way while a sheet is open, since the camera then shows the cats higher up.</summary>
internal sealed class StepsAside : Component
{
    private const float c_seconds = 0.24f;

    private float m_way;

    /// <summary>Offset while a sheet is open.</summary>
    public Vector2 Way { get; set; }

    public float Scale { get; set; } = 1;

    protected override void OnUpdate()
    {
        var target = SceneStateManager.Instance is { } screens && screens.IsBottomMenuOpen() ? 1 : 0;
        if (m_way == target)
            return;
        var step = Stage.Time.Delta / c_seconds;
        m_way = Math.Clamp(m_way + (target > m_way ? step : -step), 0, 1);
        var way = Easing.InOutSine(m_way);
        // The world isn't mirrored in right-to-left languages, so undo the mirroring of the canvas.
        var aside = Way * way * new Vector2(Object.Parent!.Transform.ToWorld.M11 < 0 ? -1 : 1, 1);
        if (Transform is RectTransform place)
            place.AnchoredPosition = aside;
        else
            Transform.LocalPosition = aside;
        Transform.LocalScale = new Vector2(float.Lerp(1, Scale, way));
    }
}
