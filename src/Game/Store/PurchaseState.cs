namespace CrumbClub.Game.Store;

/// <summary>How a purchase ended.</summary>
public enum PurchaseState
{
    Success,
    Failed,
    Cancelled,
}
