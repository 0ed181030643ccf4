using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Has another way to the wardrobe wear the same badge as its tab.</summary>
public sealed class OutfitNews : Component
{
    public UINotificationHandler Badges { get; set; } = null!;

    /// <summary>Follows every frame, since the badge may have changed while this was hidden or locked.</summary>
    protected override void OnUpdate()
    {
        var news = BottomBarNotificationManager.Instance?.OutfitsNotification?.CurrentNotificationType ?? UINotificationType.None;
        if (news != Badges.CurrentNotificationType && news != UINotificationType.Unlock)
            Badges.ShowNotificationType(news, ignoreFeatureLock: false);
    }
}
