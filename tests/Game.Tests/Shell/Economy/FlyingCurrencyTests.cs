/*
 * Checks that earned currency reaches the wallet once, whether its icons land, cannot be shown or
 * are cut short. Earn raises the earning event, and the shares wait as pending currency in the
 * profile while icons fly. A test then plays on, claims or spends, and compares the balance.
 */
using System.Numerics;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed class FlyingCurrencyTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly CurrencyFlyingManager m_flying;

    public FlyingCurrencyTests() => m_flying = m_game.Add<CurrencyFlyingManager>();

    private List<WalletCurrency> Pending => m_game.Profile.PlayerProfile.WalletSave.PendingCurrency;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void WhatIsEarnedArrivesWithItsIconsAndIsKeptUntilThen()
    {
        Earn(CurrencyType.Premium, 7, 25);
        // 25 icons are asked for, but a value of 7 gives 7, with one pending share per icon and
        // nothing in the balance yet.
        Assert.Equal((7, 7, 0), (m_flying.Icons.Count, Pending.Count, Balance(CurrencyType.Premium)));
        m_game.Play(1);
        Assert.Equal((0, 0, 7), (m_flying.Icons.Count, Pending.Count, Balance(CurrencyType.Premium)));
    }

    [Fact]
    public void IconsThatLandWhileSavingIsBlockedArePaidOnce()
    {
        Earn(CurrencyType.Premium, 7, 25);
        m_game.Profile.BlockSave = true;
        m_game.Play(1);
        m_game.Profile.BlockSave = false;
        // Shares that were paid on landing but still pending here would be paid again, giving 14.
        m_game.Wallet.ClaimPendingCurrencies();
        Assert.Equal(7, Balance(CurrencyType.Premium));
    }

    [Fact]
    public void PartsOfAWinAreNotLostWhenTheGameEndsInFlight()
    {
        m_game.Add<WorldProgressionManager>().GetModeProgressionData(ModeType.MainMode).WorldProgression = 10;
        Earn(CurrencyType.SoftSubNodeValue, 2.7, 2);
        m_game.Wallet.ClaimPendingCurrencies();
        // The two shares may each be rounded up to a whole coin, hence the margin of 2.
        Assert.InRange(Balance(CurrencyType.Soft), 2.7 * RewardUtil.BossValue, (2.7 * RewardUtil.BossValue) + 2);
    }

    [Fact]
    public void EveryShareArrivesAlthoughNoIconCanBeShown()
    {
        m_game.Stage.FaultHandler = static (_, _) => { };
        m_flying.IconSpawned += static _ => throw new InvalidOperationException("A picture is missing.");
        Earn(CurrencyType.Soft, 50, 5);
        m_game.Play(1);
        Assert.Equal(50, Balance(CurrencyType.Soft));
    }

    [Fact]
    public void MoneyInTheAirCanBeSpent()
    {
        Earn(CurrencyType.Soft, 50, 5);
        // No time has passed since Earn, so 50 can be paid only by taking in the pending shares.
        Assert.True(m_game.Wallet.SpendCurrency(CurrencyType.Soft, 50, "cat", save: false, updateUI: true, trackSpend: false));
        Assert.Empty(m_flying.Icons);
    }

    private static void Earn(CurrencyType type, double value, int icons) => App.GameEventManager.CurrencyEarned(
        type, value, null, Vector3.Zero, false, CurrencyFlyingPositionConversionType.None, useMaxIcons: true, icons);

    private double Balance(CurrencyType type) => m_game.Wallet.GetCurrency(type).Value;
}
