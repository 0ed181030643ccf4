using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The street of the parties, with the awning and the charms of the one that runs.</summary>
public sealed class PartyStreet : Component
{
    private const float c_swing = 4;
    private const float c_swingSeconds = 2.6f;
    private const float c_dropSeconds = 0.3f;
    private const float c_drop = 60;
    private const float c_valanceHeight = 360;

    private static readonly Colour s_calmSky = Colour.Html("#CFE0FF");
    private static readonly Colour s_dusk = Colour.Html("#57183C");
    private static readonly (float X, float Y)[] s_places = [(216, 268), (378, 286), (540, 294), (702, 286), (864, 268)];
    private static readonly DrawingOptions s_withoutTint = new() { Hidden = ["sky-fill"] };

    private readonly List<Image> m_charms = [];
    private Image m_sky = null!;
    private Image m_banner = null!;
    private SceneObject m_valance = null!;
    private float m_time;
    private float m_held;

    public static PartyStreet Create(SceneObject parent, float height)
    {
        var area = Kit.Area(parent, 0, 0, Canvas.Width, height, "Street");
        Kit.KeepFacing(area);
        var street = area.Add<PartyStreet>();
        street.Build(area, height);
        return street;
    }

    /// <summary>Dresses the street for a party, or undresses it.</summary>
    public void Show(ProgressionTheme? theme)
    {
        m_sky.Colour = theme?.SkyboxTintColour ?? s_calmSky;
        m_valance.SetActive(theme is not null);
        if (theme is null)
            return;
        m_banner.Colour = theme.BannerColour;
        ShowCharm(theme, m_charms);
    }

    /// <summary>Hangs up what belongs to a party, where there is something.</summary>
    internal static void ShowCharm(ProgressionTheme theme, List<Image> places)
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

    protected override void OnEnable()
    {
        Stage.Motions.Play(m_valance, c_dropSeconds,
            share => m_valance.Rect.PlaceFromTop(0, c_drop * (share - 1), Canvas.Width, c_valanceHeight), Easing.OutQuad);
    }

    protected override void OnUpdate()
    {
        var seconds = Stage.Time.Delta;
        if (!m_valance.ActiveSelf || Stage.Pace.Holds(ref m_held, ref seconds))
            return;
        m_time += seconds;
        for (var i = 0; i < m_charms.Count; i++)
            m_charms[i].Transform.LocalRotation = c_swing * MathF.Sin(m_time / c_swingSeconds * MathF.Tau + 1.7f * i);
    }

    private void Build(SceneObject area, float height)
    {
        area.Add<RectMask>();
        m_sky = Kit.Fill(area, "Sky").Add<Image>();
        m_sky.IsRaycastTarget = false;
        Paint("world/event/sky", 0, s_withoutTint);
        Paint("world/event/backdrop", -110, null);
        var dusk = Kit.Area(area, 0, 230, Canvas.Width, height - 230, "Dusk").Add<Image>();
        dusk.IsRaycastTarget = false;
        var shade = dusk.Object.Add<GradientEffect>();
        (shade.From, shade.To) = (s_dusk with { A = 0.45f }, s_dusk with { A = 0 });
        Kit.Glow(area, 526, 280, 560, 560);

        m_valance = Kit.Area(area, 0, 0, Canvas.Width, c_valanceHeight, "Valance");
        foreach (var (x, y) in s_places)
        {
            // Held at their rope, which ends above.
            var charm = Kit.Area(m_valance, x - 52, y - 65, 104, 130, "Charm").Add<Image>();
            (charm.PreservesAspect, charm.IsRaycastTarget) = (true, false);
            charm.Rect.Pivot = new(0.5f, 1);
            charm.Rect.AnchoredPosition += new System.Numerics.Vector2(0, 65);
            m_charms.Add(charm);
        }

        m_banner = Kit.Picture(m_valance, 0, 0, Canvas.Width, 270, "ui/event_banner");

        void Paint(string drawing, float y, DrawingOptions? options)
        {
            var size = Stage.Art.SizeOf(drawing);
            var picture = Kit.Area(area, 0, y, size.X, size.Y, drawing).Add<Image>();
            picture.Sprite = Stage.Art.Get(drawing, options);
            picture.IsRaycastTarget = false;
        }
    }
}
