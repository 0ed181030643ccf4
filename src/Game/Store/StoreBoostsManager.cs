namespace CrumbClub.Game.Store;

/// <summary>Exchanges one currency for another. Nothing is offered yet.</summary>
public sealed class StoreBoostsManager
{
    /// <summary>Told which exchange was made.</summary>
    public event Action<int>? OnSoftConversionPurchased;

    /// <summary>Which packs of seeds were taken in this period.</summary>
    public List<bool> SeedPackConversionPurchased { get; } = [];

    public bool IsFreeConversion() => false;

    public void SoftConversionPurchased(int index) => OnSoftConversionPurchased?.Invoke(index);
}
