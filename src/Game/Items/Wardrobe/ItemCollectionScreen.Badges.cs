/*
 * Decides which tabs and buttons of the wardrobe ask for attention. OnUpdate in the other part of
 * the class calls UpdateAllUINotifications and SomebodyLacksAPiece when their flags are set, while
 * finished missions and changes of premium currency update the camera and the surprise tab
 * directly.
 */
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Items;

// Badges and highlights of tabs and buttons.
public sealed partial class ItemCollectionScreen
{
    private void UpdateAllUINotifications()
    {
        // Holds one entry for each type, but may be empty, hence the check of the count before
        // indexing. A tab is marked when a piece of its kind could be worn and the player's own
        // cat wears none; the other cats don't count here.
        var equippable = BottomBarNotificationManager.HaveEquippableItemsByType;
        foreach (var list in ItemUIManagers)
        {
            list.UpdateNotification(
                equippable.Count > 0 && equippable[(int)list.ItemType] && !Engine.BaseClickerGenerator.IsEquipped(list.ItemType));
        }
        UpdateCameraNotification();
        UpdateGachaTabNotification();
    }

    /// <summary>Highlights the camera while taking a photo is one of today's missions.</summary>
    private void UpdateCameraNotification()
    {
        // A missing manager, event or mission ends in null, which doesn't match the pattern, so
        // the camera goes back to its standard look.
        var isWanted = LimitedTimeEventsManager.Instance?.CurrentDailyEvent?.Missions
            .Find(static mission => mission.MissionType == MissionType.OutfitPhoto) is { MissionCompleted: false };
        CameraButton.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, isWanted);
        CameraButton.SetButtonState(isWanted ? ButtonState.CTA : ButtonState.Standard);
    }

    private void UpdateGachaTabNotification()
    {
        var canDraw = FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomStore)
            && StoreManager.Instance?.GachaManager.CanAffordGacha() == true;
        GachaTabShiny.Object.SetActive(canDraw);
        if (GachaTab.IsUnlocked())
            GachaTab.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, canDraw);
    }

    /// <summary>
    /// Unlike the badges on the tabs, this looks at all cats: if a hat is available and one of
    /// three cats has none, the answer is true. With no entries it is false.
    /// </summary>
    private bool SomebodyLacksAPiece()
    {
        var equippable = BottomBarNotificationManager.HaveEquippableItemsByType;
        for (var type = 0; type < equippable.Count; type++)
        {
            if (equippable[type] && m_allGenerators.Exists(cat => !cat.IsEquipped((ItemType)type)))
                return true;
        }
        return false;
    }
}
