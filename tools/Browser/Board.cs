using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Play;
using CrumbClub.Tools;

namespace CrumbClub.Browser;

/// <summary>Everything there is to choose, over the whole window.</summary>
internal sealed class Board(Stand stand) : SceneBuilder
{
    private const int c_overEverything = 2000;
    private const float c_margin = 30;

    private float m_top = c_margin;

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, c_overEverything);
        Kit.Veil(canvas, 0.85f);
        AddRows(canvas, 4, 66, [.. SceneTable.All.Select(row => ($"{row.Scene}", (Action)(() => stand.Choose(row.Scene))))]);
        AddRows(canvas, 4, 80, [.. PlayerState.All.Select(state => (state.Name, (Action)(() => stand.Choose(state))))]);
        AddRows(canvas, 4, 80, [.. Options.AllLanguages.Select(name => (name, (Action)(() => stand.Choose(name))))]);
        AddRows(canvas, 4, 80, [.. new[] { 1, 3, 10, 30 }.Select(speed => ($"{speed} x", (Action)(() => stand.Speed = speed)))]);
        AddRows(canvas, 4, 80,
            ("+ 10 min", () => stand.Jump(600)), ("+ 8 h", () => stand.Jump(8 * 3600)),
            ("+ 3 days", () => stand.Jump(3 * 86400)), ("Picture", stand.TakePicture));
        AddSlider(canvas, "Trophies", stand.State.Trophies, 1000, value => stand.State with { Trophies = value });
        AddSlider(canvas, "Cats", stand.State.Cats, 100, value => stand.State with { Cats = (int)value });
        AddSlider(canvas, "Coins", stand.State.Coins, 1e30, value => stand.State with { Coins = value });
    }

    private void AddRows(SceneObject canvas, int columns, float height, params (string Text, Action Press)[] buttons)
    {
        ButtonRows.Add(canvas, c_margin, m_top, Canvas.Width - 2 * c_margin, columns, height, buttons);
        m_top += ButtonRows.HeightOf(buttons.Length, columns, height) + c_margin;
    }

    private void AddSlider(SceneObject canvas, string name, double value, double most, Func<double, PlayerState> change)
    {
        Slider.Add(canvas, m_top, name, value, most, chosen => stand.Choose(change(chosen)));
        m_top += 64 + ButtonRows.Gap;
    }
}
