using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Coins on the table that wait to be collected.</summary>
public sealed class CoinStack
{
    private const double c_smallestProperStack = 2;

    private readonly int m_maxIconCount;

    public CoinStack(int section, double value, bool useMaxIcons, int maxIcons, int sizeMin, int sizeMax)
    {
        CoinStackSection = section;
        Saved = new WalletCurrency { Type = Wallet.CheckSoftModeType(CurrencyType.Soft), Value = value };
        UseMaxIcons = useMaxIcons;
        m_maxIconCount = maxIcons;
        if (useMaxIcons)
            CoinStackSize = sizeMax;
        else if (value >= c_smallestProperStack)
            CoinStackSize = Stage.Current.Random.Next(sizeMin, sizeMax);
    }

    public double CurrencyValue => Saved.Value;

    /// <summary>What the save file keeps of the stack, so that even a power cut leaves the player the coins.</summary>
    internal WalletCurrency Saved { get; }

    /// <summary>Shows several flying coins when collected, as the stacks of a won fight do.</summary>
    public bool UseMaxIcons { get; }

    /// <summary>The side of the table: 0 left, 1 right.</summary>
    public int CoinStackSection { get; }

    /// <summary>Grows with every payment that is added to this stack because the table is full.</summary>
    public int CoinStackSize { get; private set; }

    public int IconCount => UseMaxIcons ? m_maxIconCount : 1;

    /// <summary>Where the stack stands in the world, once it is shown.</summary>
    public Transform? Place { get; set; }

    public Vector2 CoinStackPosition => Place?.Position ?? Vector2.Zero;

    public void AddCurrency(double value)
    {
        Saved.Value += value;
        IncreaseCoinStackSize();
    }

    public void IncreaseCoinStackSize() => CoinStackSize++;
}
