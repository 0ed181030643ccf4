using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>
/// Clears the view of the cats, which rise when a sheet opens: what hangs on it moves from its place to another, and back
/// when the sheet closes.
/// </summary>
internal sealed class StepsAside : Component
{
    private const float c_seconds = 0.24f;

    private float m_way;

    /// <summary>From the place without a sheet to the one beside it.</summary>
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
        // The cats sit as they do, also where the screen is mirrored.
        var aside = Way * way * new Vector2(Object.Parent!.Transform.ToWorld.M11 < 0 ? -1 : 1, 1);
        if (Transform is RectTransform place)
            place.AnchoredPosition = aside;
        else
            Transform.LocalPosition = aside;
        Transform.LocalScale = new Vector2(float.Lerp(1, Scale, way));
    }
}
