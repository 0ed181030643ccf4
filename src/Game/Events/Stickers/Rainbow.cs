using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Colours that run down behind a mask, over and over.</summary>
internal sealed class Rainbow : Component
{
    private const float c_turnSeconds = 6;

    private Image m_bands = null!;
    private float m_time;
    private float m_held;

    public static SceneObject Create(SceneObject window)
    {
        var (width, height) = (window.Rect.Size.X, window.Rect.Size.Y);
        var rainbow = Kit.Fill(window, "Rainbow").Add<Rainbow>();
        // The drawing holds all colours twice, so that it can start anew unseen.
        rainbow.m_bands = Kit.Picture(rainbow.Object, 0, -height, width, 2 * height, "fx/rainbow");
        rainbow.m_bands.PreservesAspect = false;
        return rainbow.Object;
    }

    protected override void OnUpdate()
    {
        var seconds = Stage.Time.Delta;
        if (Stage.Pace.Holds(ref m_held, ref seconds))
            return;
        m_time = (m_time + seconds) % c_turnSeconds;
        m_bands.Rect.SetTop((m_time / c_turnSeconds - 1) * Rect.Size.Y);
    }
}
