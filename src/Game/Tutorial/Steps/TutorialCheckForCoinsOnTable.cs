using System.Collections;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player sweeps up the coins, if there are any.</summary>
public sealed class TutorialCheckForCoinsOnTable : TutorialStep
{
    public string InputID { get; init; } = "CoinStack0";

    public bool Darken { get; init; } = true;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (CoinStackManager.Instance is { } table && table.HasCoinsOnTable())
            yield return ForceTap(InputID, Darken);
    }
}
