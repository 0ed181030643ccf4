using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Browser;

/// <summary>A number to choose by pulling. It grows by its own size, so that small ones can be hit, too.</summary>
internal sealed class Slider : Component, IPointerDownHandler, IDragHandler, IPointerUpHandler
{
    private string m_name = "";
    private double m_most;
    private double m_value;
    private GameText m_label = null!;
    private Image m_filling = null!;
    private Action<double> m_chosen = null!;

    public static void Add(SceneObject parent, float y, string name, double value, double most, Action<double> chosen)
    {
        var track = Kit.Area(parent, 40, y, 1000, 64, name);
        track.Add<HitArea>();
        var ground = track.Add<Image>();
        ground.Colour = KitColours.OnHeader;
        var slider = track.Add<Slider>();
        (slider.m_name, slider.m_value, slider.m_most, slider.m_chosen) = (name, value, most, chosen);
        slider.m_filling = Kit.Area(track, 0, 0, 0, 64).Add<Image>();
        slider.m_filling.Colour = KitColours.Header;
        slider.m_label = Kit.Label(track, 0, 0, 1000, 64, TextLook.White(TextLook.Small, KitColours.OnHeader));
        slider.Show();
    }

    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnPointerUp(PointerEvent pointer) => m_chosen(m_value);

    private void Follow(PointerEvent pointer)
    {
        var share = Math.Clamp((pointer.Position.X + Canvas.Width / 2 - 40) / 1000, 0, 1);
        m_value = Math.Floor(Math.Pow(m_most + 1, share) - 1 + 1e-6);
        Show();
    }

    private void Show()
    {
        m_label.Text = $"{m_name}: {m_value:G4}";
        m_filling.Rect.PlaceFromTop(0, 0, 1000 * (float)(Math.Log(m_value + 1) / Math.Log(m_most + 1)), 64);
    }
}
