namespace CrumbClub.Game.Shell;

/// <summary>The player's balances and what is still on its way to them.</summary>
public sealed class WalletSave : IRepairedAfterReading
{
    public List<WalletCurrency> WalletCurrencies { get; set; } = [];

    public List<PendingReward> PendingRewards { get; set; } = [];

    /// <summary>Currency in flight to the wallet.</summary>
    public List<WalletCurrency> PendingCurrency { get; set; } = [];

    /// <summary>Drops rewards that hold nothing.</summary>
    public void OnAfterDeserialize() => PendingRewards.RemoveAll(pending => pending?.Reward == null);
}
