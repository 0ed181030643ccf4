using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Tools;

namespace CrumbClub.CatStudio;

/// <summary>A list of names of which one is chosen by pressing it. It scrolls when there are more than fit.</summary>
internal sealed class Choices : Component
{
    private const float c_height = 84;

    private readonly List<UberButton> m_buttons = [];
    private ScrollView m_view = null!;
    private int m_columns;

    /// <summary>Raised by every press.</summary>
    public event Action? Chosen;

    /// <summary>The place of the chosen one.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < m_buttons.Count; i++)
                m_buttons[i].SetButtonState(i == value ? ButtonState.CTA : ButtonState.Standard);
        }
    }

    public static Choices Add(SceneObject parent, float x, float y, float width, float height, int columns)
    {
        var view = Kit.List(parent, x, y, width, height, "Choices");
        var choices = view.Object.Add<Choices>();
        (choices.m_view, choices.m_columns) = (view, columns);
        return choices;
    }

    public void ClearOptions()
    {
        foreach (var button in m_buttons)
            button.Object.Destroy();
        m_buttons.Clear();
    }

    public void AddOptions(IEnumerable<string> names)
    {
        m_buttons.AddRange(ButtonRows.Add(
            m_view.Content!.Object, 0, 0, Rect.Size.X, m_columns, c_height,
            names.Select((name, place) => (name, (Action)(() => Choose(place))))));
        m_view.Content.Size = m_view.Content.Size with { Y = ButtonRows.HeightOf(m_buttons.Count, m_columns, c_height) };
        Value = Value;
    }

    private void Choose(int place)
    {
        Value = place;
        Chosen?.Invoke();
    }
}
