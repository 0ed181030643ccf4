namespace CrumbClub.Game.Shell;

/// <summary>The button of the events.</summary>
public sealed class TutorialFeatureUnlockUIEvents : TutorialFeatureUnlockUIButton
{
    protected override string UnlockedText => "Events";
}
