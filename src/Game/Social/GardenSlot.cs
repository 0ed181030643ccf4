namespace CrumbClub.Game.Social;

/// <summary>A place in the garden.</summary>
public sealed class GardenSlot
{
    /// <summary>Saved with the profile, so only ever append.</summary>
    public enum GrowthState
    {
        None,
        Growing,
        Grown,
    }

    /// <summary>Saved with the profile, so only ever append.</summary>
    public enum SlotState
    {
        Locked,
        Empty,
        Occupied,
    }
}
