using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>The button of the coin wheel.</summary>
public sealed class TutorialFeatureUnlockUIEarningsMultiplier : TutorialFeatureUnlockUIButton
{
    protected override string UnlockedText => "Boost";
}
