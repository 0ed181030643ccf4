/*
 * Checks that a rewarded break, paid for with a ticket or with a break screen that finishes at
 * once, leaves the save file untouched until its reward is due, and that ticket and multiplier are
 * right after a restart. The break screen is a static hook, so Dispose clears it before the base
 * class tears down the rest.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

public sealed class TicketTests : KitchenTest
{
    public override void Dispose()
    {
        AdsManager.BreakScreen = null;
        base.Dispose();
    }

    /// <summary>While a screen holds the cats back, nothing else has the game saved.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void WhatATicketOrABreakBroughtOutlivesAPowerCut(int tickets)
    {
        var file = Path.Combine(Folder, "CoreSave.sav");
        AdsManager.BreakScreen = static _ => AdsManager.EndBreak(AdsManager.ShowResult.Finished);
        Kitchen.Game.Wallet.AddCurrency(CurrencyType.AdTicket, tickets, save: true, updateUI: false);
        App.GameStateManager.PauseGame(true, PauseReason.TimeAway);
        Kitchen.Game.Play(7);
        // Somebody who listens may want to save.
        Kitchen.Game.Wallet.OnCurrencySpent += static (_, _, _, _) => ProfileManager.SaveProfile(instant: true);
        // The callback compares against these bytes, so a save that the listener above asks for
        // while a ticket is spent must not have reached the disk by then.
        var saved = File.ReadAllBytes(file);
        RewardedBreak.Offer("", "", new("", "", ""), () =>
        {
            Assert.Equal(saved, File.ReadAllBytes(file));
            EarningsMultiplierManager.Instance!.ExtendMultiplier();
        });
        Kitchen.Game.Play(7);

        Restart();
        Assert.Equal(0, Kitchen.Game.Wallet.GetCurrency(CurrencyType.AdTicket).Value);
        Assert.True(EarningsMultiplierManager.Instance!.IsApplied);
    }
}
