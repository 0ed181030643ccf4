using System.Collections;
using System.Numerics;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>A present from the chef.</summary>
public sealed class TutorialStepCurrencyGift : TutorialStep
{
    private const int c_mostIcons = 5;

    public CurrencyType CurrencyType { get; init; }

    public double CurrencyValue { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        return AwaitCurrency(CurrencyType, () => App.GameEventManager.CurrencyEarned(
            CurrencyType, CurrencyValue, "tutorial", Vector3.Zero, overridePosition: false,
            CurrencyFlyingPositionConversionType.None, useMaxIcons: true, c_mostIcons));
    }
}
