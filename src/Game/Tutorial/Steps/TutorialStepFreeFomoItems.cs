using System.Collections;
using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lays certain pieces out in the shop.</summary>
public sealed class TutorialStepFreeFomoItems : TutorialStep
{
    [JsonPropertyName("m_fomoItemIDs")]
    public List<string> FomoItemIDs { get; init; } = [];

    public List<int> StarLevels { get; init; } = [];

    public override bool CanBeDone => SceneStateManager.Instance?.GetScene(SceneName.Store) is not null;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        StoreManager.Instance?.FomoStoreManager.SetFomoItems(FomoItemIDs, StarLevels);
        yield return null;
    }
}
