using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

internal sealed class ToggleTextHandler : SuperButtonContentHandler<ToggleText>
{
    /// <summary>One for each look of the toggle.</summary>
    public List<GameText> Labels { get; init; } = [];

    protected override void ApplyContent(ToggleText content)
    {
        foreach (var label in Labels)
            LocalizationUtil.SetText(label, content.Key);
    }
}
