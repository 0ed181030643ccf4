namespace CrumbClub.UiToolkit;

/// <summary>Shows and hides things with the state of the button.</summary>
public sealed class ButtonStateToggleVisual : SuperButtonVisualHandler
{
    public List<ToggleStateSet> ToggleStateSet { get; init; } = [];

    public override void OnSelectionStateChanged(
        SuperButtonVisual.SelectionState state, int buttonType, bool isImmediate)
    {
        foreach (var set in ToggleStateSet)
            set.Object?.SetActive((state & set.ExplicitOff) == 0 && (state & set.State) != 0);
    }
}
