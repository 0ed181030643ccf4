using System.Collections;
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>Scrolls a list to a position.</summary>
public sealed class TutorialStepScrollToIndex : TutorialStep
{
    [JsonPropertyName("providerID")]
    public string ProviderID { get; init; } = "";

    [JsonPropertyName("index")]
    public int Index { get; init; }

    public override IEnumerator OnStep() => TutorialManager.ScrollToIndex(ProviderID, Index);
}
