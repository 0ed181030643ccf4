using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

/// <summary>Shows on a screen whether a feature is locked, teased or open. Once it is open the component's work is done.</summary>
public abstract class TutorialFeatureUnlockUI : Component
{
    private bool m_isShown;

    public FeatureID FeatureID { get; set; }

    /// <summary>Off, it changes only when a screen asks for it.</summary>
    public bool ListenForEvents { get; set; } = true;

    /// <summary>Updates after every plate instead of every trophy.</summary>
    public bool ListenOnNodeProgression { get; set; }

    public UberButton? Button { get; set; }

    public FeatureState FeatureState { get; private set; }

    public bool IsFeatureUnlocked => FeatureState == FeatureState.Unlocked;

    public bool IsCarrotingFeature => FeatureState == FeatureState.Carrotting;

    /// <summary>The trophies that open the feature, as a short number; null when the player has them and only plates are missing.</summary>
    protected string? TeaserNumber => GetTeaserNumber(FeatureID);

    /// <summary>What a lock says until its feature opens.</summary>
    public static string GetLockText(FeatureID feature) => GetTeaserNumber(feature) is { } trophies
        ? RichTextIconFormatter.FormatLockTrophyIcon(trophies)
        : RichTextIconFormatter.FormatLockIcon();

    public void UpdateFeatureUnlockUI() => UpdateFeatureUnlockUI(null);

    public void UpdateFeatureUnlockUI(ProgressionData? data)
    {
        // Features open in the main mode only, so in the others the state is read once.
        if (IsFeatureUnlocked || (m_isShown && ModeManager.Current != ModeType.MainMode))
            return;
        m_isShown = true;
        FeatureState = FeatureUnlockManager.GetFeatureState(FeatureID);
        SetLockState(IsFeatureUnlocked);
        if (IsFeatureUnlocked)
            Enabled = false;
    }

    /// <summary>Shows the present state.</summary>
    /// <param name="previouslyLocked">The feature has opened just now, as far as this screen knows.</param>
    protected abstract void SetLockState(bool previouslyLocked);

    /// <summary>Has a control wear a lock while its feature is teased, nothing before, and its own badges afterwards.</summary>
    protected void ShowLock(UINotificationHandler? badges)
    {
        switch (FeatureState)
        {
            case FeatureState.Unlocked:
                badges?.ToggleBlockNotifications(false);
                badges?.HideNotificationType(UINotificationType.Unlock);
                break;
            case FeatureState.Carrotting:
                badges?.SetNotificationValue(UINotificationType.Unlock, GetLockText(FeatureID));
                badges?.ShowNotificationType(UINotificationType.Unlock, ignoreFeatureLock: false);
                break;
            default:
                badges?.ToggleBlockNotifications(true);
                badges?.HideAllNotifications();
                break;
        }
    }

    /// <summary>Runs the action once no lesson is going on.</summary>
    protected void AfterLesson(Action action) => StartSequence(WaitForTutorial(action));

    protected override void OnEnable()
    {
        if (!ListenForEvents)
            return;
        if (ListenOnNodeProgression)
            App.GameEventManager.OnProgressionNodeComplete += UpdateFeatureUnlockUI;
        else
            App.UIEventManager.OnWorldProgressionUIRefresh += UpdateFeatureUnlockUI;
        UpdateFeatureUnlockUI();
    }

    protected override void OnDisable()
    {
        if (!ListenForEvents)
            return;
        if (ListenOnNodeProgression)
            App.GameEventManager.OnProgressionNodeComplete -= UpdateFeatureUnlockUI;
        else
            App.UIEventManager.OnWorldProgressionUIRefresh -= UpdateFeatureUnlockUI;
    }

    private static string? GetTeaserNumber(FeatureID feature) =>
        App.DefinitionManager.GetTutorialFeatureUnlockDatabase().GetTutorialFeatureUnlockByID(feature) is { } at
        && at.WorldProgression > WorldProgressionManager.Trophies
            ? UtilStringFormator.FormatClickerNumber(at.WorldProgression, 0, 0)
            : null;

    private static IEnumerator WaitForTutorial(Action action)
    {
        yield return null;
        while (TutorialManager.IsInSequence)
            yield return null;
        action();
    }
}
