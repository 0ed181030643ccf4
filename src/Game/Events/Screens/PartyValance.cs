using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The awning in a party's colour, with its charms. It drops from above whenever it is shown.</summary>
public sealed class PartyValance : Component
{
    private const float c_swing = 4;
    private const float c_swingSeconds = 2.6f;
    private const float c_dropSeconds = 0.3f;
    private const float c_drop = 60;
    private const float c_fadeSeconds = 0.2f;
    private const float c_height = 360;

    private static readonly (float X, float Y)[] s_places = [(216, 268), (378, 286), (540, 294), (702, 286), (864, 268)];

    private readonly List<Image> m_charms = [];
    private Image m_banner = null!;
    private float m_time;
    private float m_held;
    private float m_shown = 1;

    /// <summary>Hides the charms while a sheet is open: the player's cat then moves up, and they would cover its face.</summary>
    private bool m_isOverTable;

    public static PartyValance Create(SceneObject parent, bool isOverTable = false)
    {
        var area = Kit.Area(parent, 0, 0, Canvas.Width, c_height, "Valance");
        Kit.KeepFacing(area);
        var valance = area.Add<PartyValance>();
        valance.m_isOverTable = isOverTable;
        foreach (var (x, y) in s_places)
            valance.m_charms.Add(NewCharm(area, x, y));
        valance.m_banner = Kit.Picture(area, 0, 0, Canvas.Width, 270, "ui/event_banner");
        return valance;
    }

    /// <summary>A place for what a party hangs up. It swings on its upper end.</summary>
    internal static Image NewCharm(SceneObject parent, float centreX, float centreY)
    {
        const float Width = 104;
        const float Height = 130;
        var charm = Kit.Area(parent, centreX - Width / 2, centreY - Height / 2, Width, Height, "Charm").Add<Image>();
        (charm.PreservesAspect, charm.IsRaycastTarget) = (true, false);
        charm.Rect.Pivot = new Vector2(0.5f, 1);
        charm.Rect.AnchoredPosition += new Vector2(0, Height / 2);
        return charm;
    }

    /// <summary>Hangs up what belongs to a party, where there is something.</summary>
    internal static void ShowCharms(ProgressionTheme theme, List<Image> places)
    {
        var drawing = $"ui/event_charm_{theme.ID}";
        var exists = Stage.Current.Art.Has(drawing);
        foreach (var place in places)
        {
            place.Object.SetActive(exists);
            if (exists)
                place.Sprite = Kit.SpriteFor(drawing, place.Rect.Size.X, place.Rect.Size.Y);
        }
    }

    /// <summary>Without a party there is no awning.</summary>
    public void Show(ProgressionTheme? theme)
    {
        Object.SetActive(theme is not null);
        if (theme is null)
            return;
        m_banner.Colour = theme.BannerColour;
        ShowCharms(theme, m_charms);
    }

    protected override void OnEnable() => Stage.Motions.Play(Object, c_dropSeconds,
        share => Rect.PlaceFromTop(0, c_drop * (share - 1), Canvas.Width, c_height), Easing.OutQuad);

    protected override void OnUpdate()
    {
        var seconds = Stage.Time.Delta;
        var isAway = m_isOverTable && SceneStateManager.Instance?.IsBottomMenuOpen() == true;
        if (m_shown != (isAway ? 0 : 1))
        {
            m_shown = Math.Clamp(m_shown + (isAway ? -seconds : seconds) / c_fadeSeconds, 0, 1);
            m_charms.ForEach(charm => charm.Colour = Colour.White with { A = m_shown });
        }
        if (Stage.Pace.Holds(ref m_held, ref seconds))
            return;
        m_time += seconds;
        for (var i = 0; i < m_charms.Count; i++)
            m_charms[i].Transform.LocalRotation = c_swing * MathF.Sin(m_time / c_swingSeconds * MathF.Tau + 1.7f * i);
    }
}
