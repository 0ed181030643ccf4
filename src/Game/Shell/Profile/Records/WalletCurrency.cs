using CrumbClub.Core;

namespace CrumbClub.Game.Shell;

/// <summary>An amount of one currency, masked in memory. Changes count in whole units and never go below nothing.</summary>
public sealed class WalletCurrency
{
    private ObfuscatedDouble m_value = 0;

    public WalletCurrency()
    {
    }

    public WalletCurrency(CurrencyType type, double amount)
    {
        Type = type;
        SetCurrency(amount);
    }

    public double Value
    {
        get => m_value;
        set => m_value = value;
    }

    public CurrencyType Type { get; set; }

    /// <summary>The amount before its last change.</summary>
    public double PreviousValue { get; private set; }

    public void AddCurrency(double amount) => Change(Value + Math.Floor(amount));

    public void RemoveCurrency(double amount) => Change(Value - Math.Floor(amount));

    public void SetCurrency(double amount) => Change(Math.Floor(amount));

    private void Change(double value)
    {
        if (double.IsNaN(value))
            return;

        PreviousValue = Value;
        Value = Math.Clamp(value, 0, double.MaxValue);
    }
}
