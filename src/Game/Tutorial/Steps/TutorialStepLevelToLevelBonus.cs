using System.Collections;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player raises the cat to level 10. Missing coins are given.</summary>
public sealed class TutorialStepLevelToLevelBonus : TutorialStep
{
    private const double c_level = 10;

    public string InputID { get; init; } = "";

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => App.DefinitionManager.GetTutorialStepDatabase().CanAppear(InputID);

    public override IEnumerator OnStep()
    {
        BuyOneAtATime();
        while (ClickerEngine.Instance!.BaseClickerGenerator.Level < c_level && !HasGivenUp)
        {
            yield return TopUp(CurrencyType.Soft, NextLevelCost);
            yield return ForceTap(InputID, Darken);
        }
    }
}
