/*
 * Announces social happenings to the rest of the game, so that whoever causes one needn't know who
 * reacts. Each event is paired with a method that raises it and passes its arguments on unchanged.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<string>? OnOutfitPhotoTaken;
    public void OutfitPhotoTaken(string location) => OnOutfitPhotoTaken.Tell(location);

    /// <summary>
    /// With acceptedInvite false, a request was only sent and the friend list hasn't grown; with
    /// true, the friend is already in it.
    /// </summary>
    public event Action<long, bool, string>? OnFriendAdded;
    public void FriendAdded(long dunvelID, bool acceptedInvite, string location) =>
        OnFriendAdded.Tell(dunvelID, acceptedInvite, location);

    /// <summary>
    /// Raised after the friend has left the list, so listeners that count friends see the lower
    /// number.
    /// </summary>
    public event Action<long>? OnFriendRemoved;
    public void FriendRemoved(long dunvelID) => OnFriendRemoved.Tell(dunvelID);

    public event Action<string>? OnShareCodeCopied;
    public void ShareCodeCopied(string location) => OnShareCodeCopied.Tell(location);

    public event Action? OnAliasChanged;
    public void AliasChanged() => OnAliasChanged.Tell();

    public event Action<long, string>? OnGiftSent;
    public void GiftSent(long toUser, string location) => OnGiftSent.Tell(toUser, location);

    public event Action<long, string>? OnFriendViewed;
    public void FriendViewed(long user, string location) => OnFriendViewed.Tell(user, location);

    public event Action<Plant>? OnPlantPlanted;
    public void PlantPlanted(Plant plant) => OnPlantPlanted.Tell(plant);

    public event Action<Plant>? OnPlantHarvested;
    public void PlantHarvested(Plant plant) => OnPlantHarvested.Tell(plant);

    public event Action? OnFriendInviteRewardClaimed;
    public void FriendInviteRewardClaimed() => OnFriendInviteRewardClaimed.Tell();
}
