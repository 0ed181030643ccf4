using System.Collections;
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>Shows a place of a list.</summary>
public sealed class TutorialStepScrollToIndex : TutorialStep
{
    [JsonPropertyName("providerID")]
    public string ProviderID { get; init; } = "";

    [JsonPropertyName("index")]
    public int Index { get; init; }

    public override IEnumerator OnStep() => TutorialManager.ScrollToIndex(ProviderID, Index);
}
