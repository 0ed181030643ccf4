/*
 * Checks how long a coin shower lasts and what it does to pay. One test follows a shower through
 * an unlock, extensions, a restart and a calendar set back; the other jumps over a night and
 * measures the offline earnings. The two kitchens of the first share a folder, so the second
 * starts from the profile that the first saved.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class FlashEventTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("flash").FullName;

    private static LimitedTimeEventFlashEventManager Flash => LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager;

    private static double CoinFactor => WorldProgressionManager.Instance!.GetBuffMultiplier(BuffType.CurrencyProduction, false);

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void CoinsRainForTenMinutesAndForEachExtensionAcrossRestartsAndChangesOfTheCalendar()
    {
        using (var kitchen = new Kitchen(m_folder))
        {
            App.GameEventManager.FeatureLockUpdated(FeatureID.CoinFlashEvent, FeatureState.Unlocked);
            Assert.Equal((600, 3), (Flash.GetTimeRemaining(), CoinFactor));
            // Without gems to pay for it the extension is refused and 600 seconds remain. With 10
            // gems it goes through, and together with the second start it brings 1800.
            Flash.ExtendCurrentEvent();
            Assert.Equal(600, Flash.GetTimeRemaining());
            ProfileManager.Instance!.Wallet.SetCurrency(CurrencyType.Premium, 10, save: false, updateUI: false);
            Flash.ExtendCurrentEvent();
            Flash.StartFlashEvent(loadScreen: false);
            Assert.Equal((1800, 3), (Flash.GetTimeRemaining(), CoinFactor));
            ProfileManager.SaveProfile(instant: true);
        }

        // Of the 1800 seconds 1000 pass while the game is closed, which leaves 800.
        using var next = new Kitchen(m_folder, secondsAway: 1000);
        Flash.CheckSavedFlashEvents();
        Assert.Equal((800, 3), (Flash.GetTimeRemaining(), CoinFactor));
        // With the clock 400 days back the time left would be far longer; it is held at the full
        // 1800 seconds instead.
        next.Game.Clock.UtcNow = next.Game.Clock.UtcNow.AddDays(-400);
        Flash.UpdateEvents(next.Game.Clock.UtcNow);
        Assert.Equal((1800, 3), (Flash.GetTimeRemaining(), CoinFactor));
        next.Game.Clock.Advance(1800);
        Flash.UpdateEvents(next.Game.Clock.UtcNow);
        Assert.Equal((0, 1, false), (
            Flash.GetTimeRemaining(), CoinFactor, ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.FlashEventIsActive));
    }

    [Theory]
    [InlineData("closes the game")]
    [InlineData("minimises it")]
    [InlineData("lets the computer sleep")]
    public void AShowerOfTenMinutesRaisesThePayOfNoWholeNight(string player)
    {
        const double Night = 7 * 3600;
        using var game = new BootedGame();
        game.Boot();
        WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode).WorldProgression = 40;
        game.CloseAndReturn();
        // Something has to earn at night, or there would be nothing to measure.
        ClickerEngine.Instance!.RewardIdleGenerator(ClickerEngine.Instance.GetNextLockedIdleGenerator(includePremium: false)!);
        Flash.StartFlashEvent(loadScreen: false);
        game.Play(1);
        if (player == "closes the game")
        {
            game.CloseAndReturn(Night);
        }
        else
        {
            var isMinimised = player == "minimises it";
            if (isMinimised)
                game.Stage.Notices.Tell(WindowEventKind.Paused);
            game.Clock.Advance(Night);
            if (isMinimised)
                game.Stage.Notices.Tell(WindowEventKind.Resumed);
        }

        game.Play(1);
        Assert.Equal(1, CoinFactor);
        // The divisor is one night at plain pay, a sub-node's value per ten seconds over 25,200
        // seconds. Ten minutes at triple pay would add 2 x 600 / 25,200, about 0.05, which fits
        // under 1.1; a whole night at triple pay would give 3.
        var nights = OfflineEarningsManager.Instance!.EarningsAmount / (WorldProgressionManager.Instance!.GetSubNodeCurrencyValue() * Night / 10);
        Assert.InRange(nights, 0.99, 1.1);
    }
}
