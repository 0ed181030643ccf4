using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

/// <summary>Opens the settings, and tells that a letter waits there.</summary>
public sealed class SettingsMenuButton : Component
{
    private UberButton Button => Get<UberButton>()!;

    /// <summary>In the upper corner, where every page has it.</summary>
    public static UberButton Create(SceneObject canvas)
    {
        var button = Kit.IconButton(canvas, 944, 20, 112, 84, "icon_menu", 60);
        Kit.Explain(button, "SettingsHeader");
        Kit.Badges(button);
        button.Object.Add<SettingsMenuButton>();
        return button;
    }

    protected override void OnEnable()
    {
        Button.OnButtonPressed += OpenSettings;
        App.GameEventManager.OnFeatureLockUpdated += OnFeatureLockUpdated;
        if (InboxManager.Instance is not { } inbox)
            return;
        inbox.OnUpdateUnseenMessages += UpdateNotification;
        UpdateNotification(inbox.UnseenMessagesAmount());
    }

    protected override void OnDisable()
    {
        Button.OnButtonPressed -= OpenSettings;
        App.GameEventManager.OnFeatureLockUpdated -= OnFeatureLockUpdated;
        if (InboxManager.Instance is { } inbox)
            inbox.OnUpdateUnseenMessages -= UpdateNotification;
    }

    private static void OpenSettings() => SceneStateManager.Instance?.Load(SceneName.Settings);

    private void UpdateNotification(int unseenAmount)
    {
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.InboxBadging))
            Button.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, unseenAmount > 0);
    }

    private void OnFeatureLockUpdated(FeatureID feature, FeatureState state)
    {
        if (feature == FeatureID.InboxBadging && state == FeatureState.Unlocked)
            UpdateNotification(InboxManager.Instance?.UnseenMessagesAmount() ?? 0);
    }
}
