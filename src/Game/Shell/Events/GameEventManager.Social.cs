/*
 * Reports what the player does with outfits, friends, gifts and plants by invoking the matching
 * delegate field. Friends and gift receivers are passed as long IDs, so a handler has to look up
 * anything else about them.
 */
using CrumbClub.Game.Items;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public Action<CatStyle>? OnCatStyleChanged;
    public void CatStyleChanged(CatStyle style) => OnCatStyleChanged?.Invoke(style);

    public Action<float, float>? OnPhoneRotation;
    public void PhoneRotation(float rotationX, float rotationY) => OnPhoneRotation?.Invoke(rotationX, rotationY);

    public Action<string>? OnOutfitPhotoTaken;
    public void OutfitPhotoTaken(string location) => OnOutfitPhotoTaken?.Invoke(location);

    /// <summary>
    /// The arguments are the friend's ID, whether an invite was accepted, and the location string,
    /// which is passed on unchecked.
    /// </summary>
    public Action<long, bool, string>? OnFriendAdded;
    public void FriendAdded(long dunvelID, bool acceptedInvite, string location) =>
        OnFriendAdded?.Invoke(dunvelID, acceptedInvite, location);

    public Action<long>? OnFriendRemoved;
    public void FriendRemoved(long dunvelID) => OnFriendRemoved?.Invoke(dunvelID);

    public Action<string>? OnShareCodeCopied;
    public void ShareCodeCopied(string location) => OnShareCodeCopied?.Invoke(location);

    /// <summary>
    /// The new alias is not passed, so a handler must read it where it is kept.
    /// </summary>
    public Action? OnAliasChanged;
    public void AliasChanged() => OnAliasChanged?.Invoke();

    /// <summary>
    /// The ID is that of the receiver, not the sender.
    /// </summary>
    public Action<long, string>? OnGiftSent;
    public void GiftSent(long toUser, string location) => OnGiftSent?.Invoke(toUser, location);

    public Action<long, string>? OnFriendViewed;
    public void FriendViewed(long user, string location) => OnFriendViewed?.Invoke(user, location);

    public Action<Plant>? OnPlantPlanted;
    public void PlantPlanted(Plant plant) => OnPlantPlanted?.Invoke(plant);

    public Action<Plant>? OnPlantHarvested;
    public void PlantHarvested(Plant plant) => OnPlantHarvested?.Invoke(plant);

    public Action? OnFriendInviteRewardClaimed;
    public void FriendInviteRewardClaimed() => OnFriendInviteRewardClaimed?.Invoke();
}
