using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Gives the player what the next level costs, if it is missing.</summary>
public sealed class TutorialStepCheckLevelUpCurrency : TutorialStep
{
    public CurrencyType CurrencyType { get; init; }

    public override IEnumerator OnStep()
    {
        BuyOneAtATime();
        return TopUp(CurrencyType, NextLevelCost);
    }
}
