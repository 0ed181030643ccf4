using System.Collections;
using System.Text.Json.Serialization;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lays certain pieces out in the shop, first those that the player doesn't have: the lesson sells the first one.</summary>
public sealed class TutorialStepFreeFomoItems : TutorialStep
{
    [JsonPropertyName("m_fomoItemIDs")]
    public List<string> FomoItemIDs { get; init; } = [];

    public List<int> StarLevels { get; init; } = [];

    public override bool CanBeDone => SceneStateManager.Instance?.GetScene(SceneName.Store) is not null;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        var pieces = FomoItemIDs.Select((id, place) => (ID: id, Stars: StarLevels.ElementAtOrDefault(place)))
            .OrderBy(static piece => PlayerInventoryManager.Instance?.OwnsItemID(piece.ID) == true).ToList();
        StoreManager.Instance?.FomoStoreManager.SetFomoItems(
            pieces.ConvertAll(static piece => piece.ID), pieces.ConvertAll(static piece => piece.Stars));
        yield return null;
    }
}
