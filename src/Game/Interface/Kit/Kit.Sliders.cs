using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    private const float c_knobSize = 92;

    /// <summary>A track with a knob for an amount from nothing to everything. Its area is that of the track.</summary>
    public static Slider Slider(SceneObject parent, float x, float y, float width, float height)
    {
        var fill = ProgressBar(parent, x, y, width, height, "progress_fill_white");
        // The knob's middle stays on the track.
        var way = Area(parent, x + height / 2, y, width - height, height, "Slider");
        var reach = Fill(way, "Reach");
        reach.Rect.Stretch(-c_knobSize / 2, (height - c_leastPressArea) / 2, -c_knobSize / 2, (height - c_leastPressArea) / 2);
        reach.Add<HitArea>();
        var slider = way.Add<Slider>();
        slider.Fill = fill;
        slider.Knob = Icon(way, 0, height / 2, c_knobSize, "slider_knob").Rect;
        slider.Knob.Pivot = new(0.5f);
        slider.Knob.AnchoredPosition = default;
        way.Add<FocusRing>();
        return slider;
    }
}
