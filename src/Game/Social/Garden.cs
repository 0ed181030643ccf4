using CrumbClub.Core;

namespace CrumbClub.Game.Social;

/// <summary>Where friends' seeds grow. It has no places yet.</summary>
[SingletonFlags(CreationFlags.AllowFindObjects)]
public sealed class Garden : BaseSingleton<Garden>
{
    public bool HasPlantToHarvest() => false;

    public bool HasEmptySlot() => false;
}
