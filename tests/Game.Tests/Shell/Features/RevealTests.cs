/*
 * Follows two kinds of button as their features come nearer: one is hidden, then announced, then
 * open, the other wears a lock badge until it opens. The constructor adds the managers and
 * initialises the unlocks at the starting progress. Each test then wires a reveal component to a
 * button and moves the player on with Reach.
 */
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>What the player sees of a feature on the way to it.</summary>
public sealed class RevealTests : ScreenTest
{
    private readonly ProgressionData m_progress;

    public RevealTests()
    {
        Studio.Game.AddAllManagers();
        m_progress = WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode);
        Studio.Game.Add<FeatureUnlockManager>().Initalize();
    }

    [Fact]
    public void AButtonIsHiddenThenAnnouncedThenOpen()
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148);
        // The component is added and its fields are filled while the canvas is off, so that it
        // becomes active with its button already known.
        Canvas.SetActive(false);
        var reveal = Canvas.Add<TutorialFeatureUnlockUIEarningsMultiplier>();
        (reveal.FeatureID, reveal.Button, reveal.Parent) = (FeatureID.EarningsMultiplier, button, button.Object);
        Canvas.SetActive(true);
        Reach(4);
        Assert.False(button.Object.ActiveSelf);
        Reach(5);
        Assert.Equal((true, ButtonState.Disabled), (button.Object.ActiveSelf, button.ButtonState));
        // The announced button names the trophies it waits for, the same 9 that open it below.
        Assert.EndsWith(">9", button.PrimaryText!.Text, StringComparison.Ordinal);
        Reach(9);
        // Once open, the component has switched itself off.
        Assert.Equal((ButtonState.CTA, "x2 <sprite name=Soft>", false), (button.ButtonState, button.PrimaryText.Text, reveal.Enabled));
    }

    [Fact]
    public void TheWardrobesButtonsWearALockUntilItOpens()
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148);
        var badges = Kit.Badges(button);
        Canvas.SetActive(false);
        var reveal = Canvas.Add<TutorialFeatureUnlockUIItemCollection>();
        (reveal.FeatureID, reveal.Button, reveal.Parent) = (FeatureID.ItemCollection, button, button.Object);
        Canvas.SetActive(true);
        Reach(0);
        // Asking for a number badge tests who decides: at 0 trophies nothing is shown, at 1 the
        // lock takes its place, and at 6 the number gets through.
        badges.ToggleNotificationType(UINotificationType.Number, true);
        Assert.Equal(UINotificationType.None, badges.CurrentNotificationType);
        Reach(1);
        badges.ToggleNotificationType(UINotificationType.Number, true);
        Assert.Equal((UINotificationType.Unlock, ButtonState.Disabled), (badges.CurrentNotificationType, button.ButtonState));
        Reach(6);
        badges.ToggleNotificationType(UINotificationType.Number, true);
        Assert.Equal((UINotificationType.Number, ButtonState.Standard), (badges.CurrentNotificationType, button.ButtonState));
    }

    /// <summary>
    /// Progress must be set before the events, since listeners read it from there. The node event
    /// updates the unlock states, and the interface refresh comes last so that it finds them up to
    /// date.
    /// </summary>
    private void Reach(double trophies)
    {
        m_progress.WorldProgression = trophies;
        App.GameEventManager.ProgressionNodeComplete(m_progress);
        App.GameEventManager.WorldProgressionComplete(m_progress);
        App.UIEventManager.WorldProgressionUIRefresh();
    }
}
