using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class DebugCloudSavePlatformTests
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void AFileCanStandForTheCloud(double newGems, bool isAsked)
    {
        using var game = new TestGame();
        CloudSaveManager.InitialiseInstance<DebugCloudSavePlatform>(new GameCloudSaveFactory());
        var platform = CloudSaveManager.Platform;
        platform.SaveCurrent();
        platform.SaveCurrent();
        Assert.StartsWith("{\"CloudIdentifier\"", File.ReadAllText(Path.Combine(SaveFolder.Path, "cloudsave.data")), StringComparison.Ordinal);

        game.Wallet.AddCurrency(CurrencyType.Premium, newGems, save: true, updateUI: false);
        // The player is asked once the game is open.
        App.GameStateManager.ChangeGameState(GameState.Loading);
        CloudSaveManager.Instance.StartSequence(platform.Load());
        Assert.Equal(isAsked, platform.IsResolvingConflict);
    }
}
