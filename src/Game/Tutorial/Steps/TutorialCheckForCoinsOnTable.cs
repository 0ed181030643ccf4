using System.Collections;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player is asked to sweep up the coins, if there are any.</summary>
public sealed class TutorialCheckForCoinsOnTable : TutorialStep
{
    private const double c_readSeconds = 1;

    public string InputID { get; init; } = "CoinStack0";

    public bool Darken { get; init; } = true;

    public TutorialDialogue Dialogue { get; init; } = new();

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        // After a restart the coins are in the wallet already.
        if (CoinStackManager.Instance is not { } table || !table.HasCoinsOnTable())
            yield break;
        yield return Say(Dialogue, c_readSeconds);
        yield return ForceTap(InputID, Darken);
    }
}
