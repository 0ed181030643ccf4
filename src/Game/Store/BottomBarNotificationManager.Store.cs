using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

// The badge of the shop's tab.
public sealed partial class BottomBarNotificationManager
{
    private bool m_isNotifyingNewEventBoosts;

    private void RefreshStoreNotifications()
    {
        if (m_isNotifyingNewEventBoosts || StoreNotification is not { } badges || StoreManager.Instance is not { } store)
            return;
        var isFree = store.GachaManager.IsFreeGacha() || store.StoreBoostsManager.IsFreeConversion();
        if (isFree)
            badges.SetNotificationValue(UINotificationType.New, LocalizationUtil.GetLocalization("Free"));
        else
            badges.ToggleNotificationType(UINotificationType.Exlamation, false);
        badges.ToggleNotificationType(UINotificationType.New, isFree);
    }

    /// <summary>A party that has just begun sells boosts of its own.</summary>
    private void AnnounceEventBoosts(ModeType type)
    {
        var isFreshEvent = type == ModeType.EventMode
            && WorldProgressionManager.Instance?.CurrentProgressionData.WorldProgression == 0;
        m_isNotifyingNewEventBoosts = isFreshEvent || (m_isNotifyingNewEventBoosts && type == ModeType.EventMode);
        if (isFreshEvent)
            ShowNewBoosts();
    }

    private void ShowNewBoosts()
    {
        StoreNotification?.SetNotificationValue(UINotificationType.New, LocalizationUtil.GetLocalization("New"));
        StoreNotification?.ToggleNotificationType(UINotificationType.New, true);
    }

    private void OnGachaItemPurchased(ItemDefinition item) => RefreshStoreNotifications();
}
