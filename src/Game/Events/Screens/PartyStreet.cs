/*
 * Stacks the street from back to front: a plain sky colour, the drawn sky, the houses' backdrop, a
 * dusk gradient, a glow and the awning. Create builds it all once; Show then only changes the
 * sky's colour and passes the theme on to the awning.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Events;

/// <summary>The street of the parties, dressed for the one that runs.</summary>
public sealed class PartyStreet : Component
{
    private static readonly Colour s_calmSky = Colour.Html("#CFE0FF");
    /// <summary>
    /// Leaves out the drawing's own sky fill, so that the colour of m_sky behind it can be seen.
    /// </summary>
    private static readonly DrawingOptions s_withoutTint = new() { Hidden = ["sky-fill"] };

    private Image m_sky = null!;
    private PartyValance m_valance = null!;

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
        // Without a theme the sky turns calm, and the awning hides itself on null.
        m_sky.Colour = theme?.SkyboxTintColour ?? s_calmSky;
        m_valance.Show(theme);
    }

    private void Build(SceneObject area, float height)
    {
        // Clips what reaches past the street, such as the backdrop, which starts 110 above it.
        area.Add<RectMask>();
        m_sky = Kit.Fill(area, "Sky").Add<Image>();
        m_sky.IsRaycastTarget = false;
        Paint("world/event/sky", 0, s_withoutTint);
        Paint("world/event/backdrop", -110, null);
        var dusk = Kit.Area(area, 0, 230, Canvas.Width, height - 230, "Dusk").Add<Image>();
        dusk.IsRaycastTarget = false;
        var shade = dusk.Object.Add<GradientEffect>();
        (shade.From, shade.To) = (KitColours.Dusk with { A = 0.45f }, KitColours.Dusk with { A = 0 });
        Kit.Glow(area, 526, 280, 560, 560);
        m_valance = PartyValance.Create(area);

        void Paint(string drawing, float y, DrawingOptions? options)
        {
            // Uses the drawing's own size, so the art isn't stretched to the canvas.
            var size = Stage.Art.SizeOf(drawing);
            var picture = Kit.Area(area, 0, y, size.X, size.Y, drawing).Add<Image>();
            picture.Sprite = Stage.Art.Get(drawing, options);
            picture.IsRaycastTarget = false;
        }
    }
}
