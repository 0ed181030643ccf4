/*
 * Announces currency and coin stack news to whoever subscribes. Each event has a method of the
 * matching name that hands its arguments to Tell. Code outside the class can add or remove
 * handlers but cannot raise an event, so it calls the method instead. Nothing is stored or checked
 * on the way.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    /// <summary>
    /// The two bools are overridePosition and then useMaxIcons; the compiler will not notice if a
    /// handler swaps them.
    /// </summary>
    public event Action<CurrencyType, double, string?, Vector3, bool, CurrencyFlyingPositionConversionType, bool, int>? OnCurrencyEarned;
    /// <summary>
    /// Packs the eight arguments into one tuple, which the static lambda unpacks for a listener.
    /// The lambda can capture nothing, so a new argument has to join the tuple too.
    /// </summary>
    public void CurrencyEarned(
        CurrencyType currencyType,
        double value,
        string? sourceID,
        Vector3 position,
        bool overridePosition,
        CurrencyFlyingPositionConversionType conversionType,
        bool useMaxIcons,
        int maxIcons) =>
        OnCurrencyEarned.Tell(
            (currencyType, value, sourceID, position, overridePosition, conversionType, useMaxIcons, maxIcons),
            static (listener, news) => listener(
                news.currencyType, news.value, news.sourceID, news.position,
                news.overridePosition, news.conversionType, news.useMaxIcons, news.maxIcons));

    public event Action<double, bool, int>? OnCoinStackEarned;
    public void CoinStackEarned(double value, bool useMaxIcons, int maxIcons) =>
        OnCoinStackEarned.Tell(value, useMaxIcons, maxIcons);

    public event Action<CoinStack>? OnCoinStackSpawned;
    public void CoinStackSpawned(CoinStack coinStack) => OnCoinStackSpawned.Tell(coinStack);

    public event Action<CoinStack>? OnCoinStackClaimed;
    public void CoinStackClaimed(CoinStack coinStack) => OnCoinStackClaimed.Tell(coinStack);

    public event Action<int>? OnCoinStackSectionClaimed;
    public void CoinStackSectionClaimed(int section) => OnCoinStackSectionClaimed.Tell(section);

    public event Action<CoinStack>? OnCoinStackSizeIncreased;
    public void CoinStackSizeIncreased(CoinStack coinStack) => OnCoinStackSizeIncreased.Tell(coinStack);

    public event Action<FlyingCurrencyIcon>? OnCurrencyReachedDestination;
    public void CurrencyReachedDestination(FlyingCurrencyIcon icon) => OnCurrencyReachedDestination.Tell(icon);
}
