using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>A streak of light that runs over a button now and then, to say "press me".</summary>
public sealed class Sheen : Component
{
    private const float c_sweepSeconds = 0.7f;
    private const float c_restSeconds = 3.3f;
    private const float c_slant = -22;
    private const float c_strength = 0.55f;

    private float m_time;
    private Image? m_light;

    /// <summary>Adds a sheen to a button's look, below its texts.</summary>
    public static Sheen Create(SceneObject look)
    {
        var area = Kit.Fill(look, "Sheen");
        // Leaves the outline and the lip dark.
        area.Rect.Stretch(7, 19, 7, 7);
        area.Add<RectMask>();
        return area.Add<Sheen>();
    }

    protected override void OnEnable()
    {
        // Buttons that appear together don't flash together.
        m_time = Stage.Random.NextSingle() * c_restSeconds;
        if (m_light == null)
            m_light = NewLight();
        m_light.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        m_time += Stage.Time.Delta;
        var way = (m_time - c_restSeconds) / c_sweepSeconds;
        if (way < 0)
            return;
        m_light!.Object.SetActive(way < 1);
        if (way >= 1)
        {
            m_time = 0;
            return;
        }

        var room = Rect.Size.X / 2;
        m_light.Transform.LocalPosition = new Vector2(float.Lerp(-room, room, way), 0);
        // Gone before it reaches the round corners.
        m_light.Colour = Colour.White.WithAlpha(c_strength * MathF.Sin(way * MathF.PI));
    }

    private Image NewLight()
    {
        var light = new SceneObject("Light", Object).Add<Image>();
        light.Sprite = Kit.SpriteFor("fx/glow", 256, 256);
        light.IsRaycastTarget = false;
        light.Object.Add<SoftMaskable>();
        light.Rect.Size = new Vector2(60, Rect.Size.Y * 2.4f);
        light.Transform.LocalRotation = c_slant;
        return light;
    }
}
