using System.Collections;
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>Shows a piece in a list.</summary>
public sealed class TutorialStepScrollToMergeItem : TutorialStep
{
    [JsonPropertyName("providerID")]
    public string ProviderID { get; init; } = "";

    [JsonPropertyName("itemID")]
    public string ItemID { get; init; } = "";

    public override IEnumerator OnStep() => TutorialManager.ScrollToItem(ProviderID, ItemID);
}
