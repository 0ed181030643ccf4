using System.Collections;
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>Scrolls a list to a piece of clothing.</summary>
public sealed class TutorialStepScrollToMergeItem : TutorialStep
{
    [JsonPropertyName("providerID")]
    public string ProviderID { get; init; } = "";

    [JsonPropertyName("itemID")]
    public string ItemID { get; init; } = "";

    public override IEnumerator OnStep() => TutorialManager.ScrollToItem(ProviderID, ItemID);
}
