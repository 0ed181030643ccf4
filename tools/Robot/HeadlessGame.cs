using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Robot;

/// <summary>The real managers of the game on a clock of their own, without a window.</summary>
public sealed class HeadlessGame : IDisposable
{
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 8, 0, 0, DateTimeKind.Utc));
    private ProfileManager.SaveHold m_noSaves;

    public HeadlessGame(int seed)
    {
        Stage = new Stage(m_clock, new Random(seed));
        var root = new SceneObject("App");
        root.Add<App>();
        App.GameStateManager.ChangeGameState(GameState.Loading);
        foreach (var (name, build) in ManagerList.All)
            ManagerList.Create(name, build, root);
        root.Add<FeatureUnlockManager>().Initalize();
        App.GameEventManager.AppLoadComplete();
        App.GameStateManager.ChangeGameState(GameState.Playing);
        App.GameStateManager.ModeChangePauseGame(false);
        // A player's disk is written every few seconds; the robot has no time for that.
        m_noSaves = ProfileManager.Instance!.HoldSaves();
        // Nobody watches the trophy fly, so it arrives at once.
        App.GameEventManager.OnTrophyGained += App.UIEventManager.WorldProgressionUIRefresh;
    }

    public Stage Stage { get; }

    public ClickerEngine Engine => ClickerEngine.Instance!;

    public WorldProgressionManager World => WorldProgressionManager.Instance!;

    public Wallet Wallet => ProfileManager.Instance!.Wallet;

    public double Coins => Wallet.GetCurrency(CurrencyType.Soft).Value;

    public double SecondsSinceStart => m_clock.Seconds;

    public void Step(double seconds)
    {
        m_clock.Advance(seconds);
        Stage.Step();
    }

    /// <summary>Closes the game for a while and comes back to what the cats earned meanwhile.</summary>
    public void StayAway(double seconds)
    {
        App.GameStateManager.ShouldSaveLastDateTime = true;
        CurrencyFlyingManager.Instance!.ClaimInstantly();
        CoinStackManager.Instance!.ClaimBeforeClosing();
        ProfileManager.SaveProfile(instant: true);
        m_noSaves.Dispose();
        m_noSaves = ProfileManager.Instance!.HoldSaves();
        Step(seconds);
        var earnings = OfflineEarningsManager.Instance!;
        if (earnings.HasEarnedOfflineEarnings() && earnings.CanShowOfflineEarnings())
        {
            earnings.CalculateOfflineEarnings();
            earnings.ClaimEarnings(ignoreFreeze: true);
        }
        CurrencyFlyingManager.Instance.ClaimInstantly();
    }

    public void Dispose()
    {
        AdsManager.BreakScreen = null;
        Stage.Dispose();
    }
}
