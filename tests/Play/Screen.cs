using System.Numerics;
using System.Text.RegularExpressions;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

/// <summary>What a person would say about the picture: what can be pressed, what is written, and whether it fits.</summary>
internal sealed partial class Screen(Stage stage)
{
    /// <summary>Letters may lean this far out of their box, as a share of their size, before a person minds.</summary>
    private const float c_lean = 0.2f;

    /// <summary>Everything that a press would reach now.</summary>
    public List<Control> Controls
    {
        get
        {
            var (found, controls) = (new List<Button>(), new List<Control>());
            stage.FindAll(found);
            foreach (var button in found)
            {
                var place = PlaceOf(button.Object, button.Rect.Rect.Centre);
                if (button.CanInteract && stage.Input.HitTest(place)?.GetInParents<Button>() == button)
                    controls.Add(new Control(button, place));
            }
            return controls;
        }
    }

    /// <summary>All labels that can be seen, at least in part.</summary>
    public List<GameText> Labels
    {
        get
        {
            var labels = new List<GameText>();
            stage.FindAll(labels);
            labels.RemoveAll(static label => label.Text.Length == 0 || label.Colour.A == 0 || IsFaded(label.Object)
                || !IsOnScreen(label));
            return labels;
        }
    }

    /// <summary>The control of that name, or with that text on it.</summary>
    public Control? Find(string name) => Controls.Find(control => control.IsCalled(name));

    public bool Shows(string text) => Labels.Exists(label => label.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>Every text that is cut off or runs out of its box, with what is wrong.</summary>
    public List<string> MisfitTexts()
    {
        var misfits = new List<string>();
        foreach (var label in Labels)
        {
            if (FaultOf(label) is { } fault)
                misfits.Add($"\"{label.Text}\" ({PathOf(label.Object)}) {fault}");
        }
        return misfits;
    }

    public override string ToString() => string.Join(", ", Controls);

    internal static string PathOf(SceneObject node) => node.Parent is { } parent ? $"{PathOf(parent)}/{node.Name}" : node.Name;

    private static Vector2 PlaceOf(SceneObject node, Vector2 point)
    {
        var place = node.Transform.LocalToWorld(point);
        return node.GetInParents<Canvas>() is { } canvas ? canvas.WorldToScreen(place) : place;
    }

    private static bool IsFaded(SceneObject node)
    {
        for (var at = node; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsActiveAndEnabled: true, Alpha: 0 })
                return true;
        }
        return false;
    }

    private static bool IsOnScreen(GameText label)
    {
        var place = PlaceOf(label.Object, label.Rect.Rect.Centre);
        return Math.Abs(place.X) < Canvas.Width / 2 && Math.Abs(place.Y) < Canvas.Height / 2;
    }

    /// <summary>A text that no file of strings has shows its key behind a "#". Colours in markup stand behind other signs.</summary>
    [GeneratedRegex(@"(?<![=<])#\p{L}\w+")]
    private static partial Regex MissingText();

    private static string? FaultOf(GameText label)
    {
        if (MissingText().IsMatch(label.Text))
            return "has no text";
        var letters = label.Generator.Verts.Used;
        if (letters.Length == 0)
            return label.Generator.Images.Count > 0 ? null : "is not drawn";
        if (label.Transform.ToWorld.GetDeterminant() < 0)
            return "is written backwards";
        var (min, max) = (letters[0].Position, letters[0].Position);
        foreach (ref readonly var corner in letters)
            (min, max) = (Vector2.Min(min, corner.Position), Vector2.Max(max, corner.Position));

        var box = label.Rect.Rect;
        var beyond = Math.Max(Math.Max(box.X - min.X, max.X - box.XMax), Math.Max(box.Y - min.Y, max.Y - box.YMax));
        // Letters fill whole pixels.
        var lean = c_lean * label.FontSize + 1 / label.Stage.Display.Scale;
        if (beyond > lean)
            return $"runs {beyond:0} units out of its box";
        var (low, high) = (PlaceOf(label.Object, min), PlaceOf(label.Object, max));
        return Math.Min(low.X, high.X) < -Canvas.Width / 2 - lean || Math.Max(low.X, high.X) > Canvas.Width / 2 + lean
            ? "leaves the screen"
            : null;
    }
}
