using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<string>? OnOutfitPhotoTaken;
    public void OutfitPhotoTaken(string location) => OnOutfitPhotoTaken?.Invoke(location);

    public event Action<long, bool, string>? OnFriendAdded;
    public void FriendAdded(long dunvelID, bool acceptedInvite, string location) =>
        OnFriendAdded?.Invoke(dunvelID, acceptedInvite, location);

    public event Action<long>? OnFriendRemoved;
    public void FriendRemoved(long dunvelID) => OnFriendRemoved?.Invoke(dunvelID);

    public event Action<string>? OnShareCodeCopied;
    public void ShareCodeCopied(string location) => OnShareCodeCopied?.Invoke(location);

    public event Action? OnAliasChanged;
    public void AliasChanged() => OnAliasChanged?.Invoke();

    public event Action<long, string>? OnGiftSent;
    public void GiftSent(long toUser, string location) => OnGiftSent?.Invoke(toUser, location);

    public event Action<long, string>? OnFriendViewed;
    public void FriendViewed(long user, string location) => OnFriendViewed?.Invoke(user, location);

    public event Action<Plant>? OnPlantPlanted;
    public void PlantPlanted(Plant plant) => OnPlantPlanted?.Invoke(plant);

    public event Action<Plant>? OnPlantHarvested;
    public void PlantHarvested(Plant plant) => OnPlantHarvested?.Invoke(plant);

    public event Action? OnFriendInviteRewardClaimed;
    public void FriendInviteRewardClaimed() => OnFriendInviteRewardClaimed?.Invoke();
}
