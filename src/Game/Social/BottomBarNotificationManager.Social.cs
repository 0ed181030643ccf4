using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

// The badge of the friends' tab.
public sealed partial class BottomBarNotificationManager
{
    private void RefreshSocialNotifications()
    {
        if (SocialNotification is not { } badges)
            return;
        var hasNews = FeatureUnlockManager.IsFeatureUnlocked(FeatureID.Social) && HasNewsOfFriends();
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SocialGarden))
        {
            if (m_boosts?.SeedPackConversionPurchased is [false, ..])
            {
                badges.SetNotificationValue(
                    UINotificationType.New, LocalizationUtil.GetLocalization("Free"));
                badges.ToggleNotificationType(UINotificationType.New, true);
                return;
            }

            hasNews |= HasWorkInGarden();
        }

        badges.ToggleNotificationType(UINotificationType.Exlamation, hasNews);
        badges.ToggleNotificationType(UINotificationType.New, false);
    }

    private bool HasNewsOfFriends() => m_social is not null
        && (m_social.PendingFriendRequests.Count > 0 || m_social.FriendIDs.Any(m_social.Gifts.CanSendTo));

    private bool HasWorkInGarden() => Garden.Exists
        && (Garden.Instance.HasPlantToHarvest()
            || (Garden.Instance.HasEmptySlot()
                && (Has(CurrencyType.SeedType1) || Has(CurrencyType.SeedType2) || Has(CurrencyType.SeedType3))));

    private bool Has(CurrencyType type) => m_wallet!.GetCurrency(type).Value > 0;

    private void OnPlantChanged(Plant plant) => RefreshSocialNotifications();

    private void OnFriendRequestListChanged(IReadOnlyList<FriendRequest> requests) => RefreshSocialNotifications();

    private void OnFriendAdded(long id, bool isNew, string source) => RefreshSocialNotifications();
}
