using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>The player's balances. They live in the profile's record, so a change is kept with the next save.</summary>
public sealed partial class Wallet(ClickerPlayerProfileSave profile)
{
    /// <summary>Type as it is stored, amount before, amount now.</summary>
    public event Action<CurrencyType, double, double>? OnCurrencyChanged;

    /// <summary>As above, for whoever shows a balance: a party's coins are called Soft.</summary>
    public event Action<CurrencyType, double, double>? OnCurrencyUpdated;

    /// <summary>Type, amount, what is left, and what it was spent on.</summary>
    public event Action<CurrencyType, double, double, string>? OnCurrencySpent;

    public event Action<CurrencyType, double>? OnNotEnoughCurrency;

    private WalletSave? m_blockedWallet;

    private WalletSave WalletSave => m_blockedWallet ?? profile.WalletSave;

    /// <summary>At a party its own coins take the place of the ordinary ones.</summary>
    public static CurrencyType CheckSoftModeType(CurrencyType type) =>
        type == CurrencyType.Soft && ModeManager.Current == ModeType.EventMode ? CurrencyType.EventSoft : type;

    public WalletCurrency GetCurrency(CurrencyType type)
    {
        type = CheckSoftModeType(type);
        foreach (var currency in WalletSave.WalletCurrencies)
        {
            if (currency.Type == type)
                return currency;
        }

        var added = new WalletCurrency(type, 0);
        WalletSave.WalletCurrencies.Add(added);
        return added;
    }

    public void AddCurrency(CurrencyType type, double value, bool save, bool updateUI)
    {
        if (!double.IsFinite(value) || value < 0)
            return;
        if (type == CurrencyType.SoftSubNodeValue)
        {
            type = CurrencyType.Soft;
            value = Math.Ceiling(value * RewardUtil.BossValue);
        }

        var currency = GetCurrency(type);
        currency.AddCurrency(value);
        CurrencyModified(currency, save, updateUI);
    }

    /// <summary>Adds all currencies of a reward, so many times.</summary>
    public void AddCurrency(RewardDefinition? reward, bool save, bool updateUI, bool sendToAnalytic, double multiplier)
    {
        if (reward is null)
            return;
        foreach (var (type, amount) in reward.Rewards)
        {
            var value = amount * multiplier;
            if (!(value > 0))
                continue;
            if (sendToAnalytic)
                App.AnalyticsManager.OnCurrencySource(type, value, GetCurrency(type).Value, reward.ID);
            AddCurrency(type, value, save: false, updateUI);
        }

        if (save)
            ProfileManager.SaveProfile(instant: true);
    }

    /// <summary>No price is always affordable.</summary>
    public bool CanMakePurchase(CostDefinition? cost) =>
        cost is null || CanMakePurchase(cost.CurrencyType, cost.CurrencyValue);

    public bool CanMakePurchase(CurrencyType type, double value) => Math.Abs(value) <= GetCurrency(type).Value;

    /// <summary>Takes the amount and says whether there was enough.</summary>
    public bool SpendCurrency(CurrencyType type, double value, string sink, bool save, bool updateUI, bool trackSpend)
    {
        var amount = Math.Abs(value);
        if (!CanMakePurchase(type, amount))
            CurrencyFlyingManager.Instance?.ClaimInstantly();

        var currency = GetCurrency(type);
        if (!(amount <= currency.Value))
        {
            OnNotEnoughCurrency.Tell(type, amount);
            return false;
        }

        currency.RemoveCurrency(amount);
        CurrencyModified(currency, save, updateUI);
        if (trackSpend)
            OnCurrencySpent.Tell(type, Math.Floor(amount), currency.Value, sink);
        return true;
    }

    public bool SpendCurrency(CostDefinition cost, bool save, bool updateUI) =>
        SpendCurrency(cost, cost.ID, save, updateUI);

    public bool SpendCurrency(CostDefinition cost, string sinkIDOveride, bool save, bool updateUI) =>
        SpendCurrency(cost.CurrencyType, cost.CurrencyValue, sinkIDOveride, save, updateUI, trackSpend: true);

    public void SetCurrency(CurrencyType type, double value, bool save, bool updateUI)
    {
        if (!double.IsFinite(value) || value < 0)
            return;
        var currency = GetCurrency(type);
        currency.SetCurrency(value);
        CurrencyModified(currency, save, updateUI);
    }

    /// <summary>Has whoever shows the balance show it again.</summary>
    public void UpdateCurrency(CurrencyType type)
    {
        if (OnCurrencyUpdated is null)
            return;
        var currency = GetCurrency(type);
        OnCurrencyUpdated.Tell(type, currency.PreviousValue, currency.Value);
    }

    /// <summary>From now on all changes go to a copy; the profile stays as it is.</summary>
    public void BlockSave()
    {
        Log.Info(LogID.GAME_CORE, "Blocking Save");
        var kept = profile.WalletSave;
        // Both share the entries of currency in flight, since these are removed by reference.
        m_blockedWallet = new WalletSave
        {
            WalletCurrencies = [.. kept.WalletCurrencies.Select(own => new WalletCurrency(own.Type, own.Value))],
            PendingRewards = [.. kept.PendingRewards],
            PendingCurrency = [.. kept.PendingCurrency],
        };
    }

    /// <summary>Puts the copy, with all that was earned and spent meanwhile, into the profile.</summary>
    public void UnblockSave()
    {
        if (m_blockedWallet is not { } changed)
            return;
        var kept = profile.WalletSave;
        kept.WalletCurrencies = changed.WalletCurrencies;
        kept.PendingRewards = changed.PendingRewards;
        kept.PendingCurrency = changed.PendingCurrency;
        m_blockedWallet = null;
        Log.Info(LogID.GAME_CORE, "Unblocking Save");
    }

    private void CurrencyModified(WalletCurrency currency, bool save, bool updateUI)
    {
        if (save)
            ProfileManager.SaveProfile(instant: true);
        OnCurrencyChanged.Tell(currency.Type, currency.PreviousValue, currency.Value);
        if (!updateUI)
            return;
        var shownType = currency.Type == CurrencyType.EventSoft ? CurrencyType.Soft : currency.Type;
        OnCurrencyUpdated.Tell(shownType, currency.PreviousValue, currency.Value);
    }
}
