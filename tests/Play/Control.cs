using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

/// <summary>Something to press, and where on the canvas.</summary>
internal sealed record Control(Button Button, Vector2 Place)
{
    public string Name => Button.Object.Name;

    public bool IsCalled(string name)
    {
        if (Name == name)
            return true;
        var labels = new List<GameText>();
        Button.Object.GetAllInChildren(labels);
        return labels.Exists(label => label.Text == name);
    }

    public override string ToString() => Name;
}
