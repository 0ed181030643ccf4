using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>The background of an opening bowl. For a party prize its colours change.</summary>
internal sealed class GachaSky : Component
{
    private const float c_blendDuration = 0.5f;

    private static readonly Colour[] s_usual = Colours("#B4477A", "#8A2F5B", "#57183C");

    private static readonly Colour[][] s_party =
        [Colours("#FF9D6E", "#F0608A", "#8A2F5B"), Colours("#5B7FE0", "#8C6AE6", "#5A2E8C"), Colours("#4FC9BE", "#4C8FDE", "#3A3F8C")];

    private GradientEffect m_upper = null!;
    private GradientEffect m_lower = null!;
    private float m_time;
    private int m_index;

    /// <summary>Whether the background fades through the colours for party prizes.</summary>
    public bool IsBlending
    {
        get;
        set
        {
            field = value;
            (m_time, m_index) = (0, 0);
            Show(value ? s_party[0] : s_usual);
        }
    }

    public static GachaSky Create(SceneObject canvas)
    {
        var sky = Kit.Fill(canvas, "Sky").Add<GachaSky>();
        sky.m_upper = Half(sky.Object, 0);
        sky.m_lower = Half(sky.Object, Canvas.Height / 2);
        for (var i = 0; i < 24; i++)
        {
            var paw = Kit.Picture(sky.Object, 60 + i % 4 * 280 + i / 4 % 2 * 130, 60 + i / 4 * 330, 100, 100, "fx/paw");
            paw.Colour = Colour.White.WithAlpha(0.08f);
            paw.Transform.LocalRotation = i * 37 % 50 - 25;
        }

        sky.IsBlending = false;
        return sky;
    }

    protected override void OnUpdate()
    {
        if (!IsBlending)
            return;
        m_time += Stage.Time.Delta;
        if (m_time < c_blendDuration)
            return;
        m_time = 0;
        m_index = (m_index + 1) % s_party.Length;
        Show(s_party[m_index]);
    }

    private static Colour[] Colours(params string[] colours) => [.. colours.Select(Colour.Html)];

    private static GradientEffect Half(SceneObject sky, float y)
    {
        var half = Kit.Area(sky, 0, y, Canvas.Width, Canvas.Height / 2, "Half").Add<Image>();
        return half.Object.Add<GradientEffect>();
    }

    private void Show(Colour[] colours)
    {
        (m_upper.To, m_upper.From) = (colours[0], colours[1]);
        (m_lower.To, m_lower.From) = (colours[1], colours[2]);
    }
}
