using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>A button at the side of the screen: hidden, then grey with the trophies it takes, then open.</summary>
public abstract class TutorialFeatureUnlockUIButton : TutorialFeatureUnlockUI
{
    /// <summary>Lies over the button until it opens.</summary>
    public SceneObject? LockedStateImage { get; set; }

    public SceneObject? Parent { get; set; }

    /// <summary>What the open button is called.</summary>
    protected abstract string UnlockedText { get; }

    protected virtual object?[] UnlockedArguments => [];

    protected override void SetLockState(bool previouslyLocked)
    {
        LockedStateImage?.SetActive(!IsFeatureUnlocked);
        Parent?.SetActive(FeatureState != FeatureState.Locked);
        if (IsFeatureUnlocked)
        {
            Button?.SetButtonState(ButtonState.CTA);
            Button?.SetText(UnlockedText, UnlockedArguments);
        }
        else if (IsCarrotingFeature)
        {
            Button?.SetButtonState(ButtonState.Disabled);
            Button?.SetTextDirectly(TeaserNumber is { } trophies
                ? RichTextIconFormatter.FormatTrophyIconColour(trophies, Button.PrimaryText?.Colour ?? Colour.White)
                : RichTextIconFormatter.FormatLockIcon());
        }
    }
}
