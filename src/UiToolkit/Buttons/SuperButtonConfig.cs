namespace CrumbClub.UiToolkit;

/// <summary>The pieces that buttons of one look are put together from.</summary>
public sealed class SuperButtonConfig
{
    /// <summary>Templates from back to front.</summary>
    public List<SuperButtonVisual> SortedVisuals { get; init; } = [];
}
