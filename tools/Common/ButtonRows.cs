using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Tools;

/// <summary>Rows of equal buttons that say in plain English what they do.</summary>
internal static class ButtonRows
{
    public const float Gap = 10;

    /// <summary>Fills an area of that width from its upper left corner.</summary>
    public static List<UberButton> Add(
        SceneObject parent, float x, float y, float width, int columns, float height, params IEnumerable<(string Text, Action Press)> buttons)
    {
        var added = new List<UberButton>();
        var step = (width + Gap) / columns;
        foreach (var (text, press) in buttons)
        {
            var (row, column) = Math.DivRem(added.Count, columns);
            var button = Kit.Button(parent, x + column * step, y + row * (height + Gap), step - Gap, height);
            button.SetTextDirectly(text);
            button.OnButtonPressed += press;
            added.Add(button);
        }
        return added;
    }

    /// <summary>How far so many buttons reach down, with the gap below them.</summary>
    public static float HeightOf(int count, int columns, float height) => (count + columns - 1) / columns * (height + Gap);
}
