using System.Numerics;

namespace CrumbClub.Game.Shell;

/// <summary>A share of currency on its way to a counter.</summary>
public sealed class FlyingCurrencyIcon(WalletCurrency pending, Vector3? start, double lifeTime)
{
    /// <summary>What the save file knows of it.</summary>
    public WalletCurrency Pending { get; } = pending;

    public CurrencyType CurrencyType { get; init; }

    public double CurrencyValue => Pending.Value;

    /// <summary>Where it sets out, or none for the usual place.</summary>
    public Vector3? Start { get; } = start;

    public CurrencyFlyingPositionConversionType StartConversion { get; init; }

    /// <summary>Seconds of its flight.</summary>
    public double LifeTime { get; } = lifeTime;

    public double CurrentTime { get; private set; }

    /// <summary>Its share has been credited.</summary>
    public bool HasLanded { get; internal set; }

    /// <summary>Flies on, and says whether it has landed.</summary>
    public bool UpdateTime(double time)
    {
        CurrentTime = Math.Min(LifeTime, CurrentTime + time);
        return CurrentTime >= LifeTime;
    }
}
