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
            Flash.ExtendCurrentEvent();
            Assert.Equal(600, Flash.GetTimeRemaining());
            ProfileManager.Instance!.Wallet.SetCurrency(CurrencyType.Premium, 10, save: false, updateUI: false);
            Flash.ExtendCurrentEvent();
            Flash.StartFlashEvent(loadScreen: false);
            Assert.Equal((1800, 3), (Flash.GetTimeRemaining(), CoinFactor));
            ProfileManager.SaveProfile(instant: true);
        }

        using var next = new Kitchen(m_folder, secondsAway: 1000);
        Flash.CheckSavedFlashEvents();
        Assert.Equal((800, 3), (Flash.GetTimeRemaining(), CoinFactor));
        next.Game.Clock.UtcNow = next.Game.Clock.UtcNow.AddDays(-400);
        Flash.UpdateEvents(next.Game.Clock.UtcNow);
        Assert.Equal((1800, 3), (Flash.GetTimeRemaining(), CoinFactor));
        next.Game.Clock.Advance(1800);
        Flash.UpdateEvents(next.Game.Clock.UtcNow);
        Assert.Equal((0, 1, false), (
            Flash.GetTimeRemaining(), CoinFactor, ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.FlashEventIsActive));
    }
}
