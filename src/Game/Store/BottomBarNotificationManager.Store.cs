using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

// The badge of the shop's tab.
public sealed partial class BottomBarNotificationManager
{
    private const float c_storeRefreshFrequency = 10;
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

    private void OnGachaItemPurchased(ItemDefinition item) => RefreshStoreNotifications();
}
