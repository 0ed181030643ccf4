using System.Collections;
using System.Text.Json.Serialization;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lays certain pieces out in the donut shop, the first one nearly for free.</summary>
public sealed class TutorialStepSetDonutFOMOStore : TutorialStep
{
    public string CostID { get; init; } = "donut_nuf_cost";

    [JsonPropertyName("m_fomoItemIDs")]
    public List<string> FomoItemIDs { get; init; } = ["lemon_donut_hat", "choc_donut_top", "blueberry_donut_spoon"];

    public List<int> FomoItemStarLevels { get; init; } = [0, 1, 2];

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (StoreManager.Instance?.DonutsFomoStoreManager is { } shop)
        {
            shop.SetFomoItems(FomoItemIDs, FomoItemStarLevels);
            shop.SetCostIDNUF(CostID);
        }

        yield return null;
    }
}
