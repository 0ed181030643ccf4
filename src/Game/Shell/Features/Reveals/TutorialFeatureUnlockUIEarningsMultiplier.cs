/*
 * Supplies the label and arguments that the base class puts on the button once the feature is
 * open.
 */
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>The button of the coin wheel.</summary>
public sealed class TutorialFeatureUnlockUIEarningsMultiplier : TutorialFeatureUnlockUIButton
{
    protected override string UnlockedText => "Boost";

    protected override object?[] UnlockedArguments => EarningsMultiplierScreen.OfferArguments;
}
