using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

// Most listeners only display something. `Tell` reports an exception in one of them, and the game goes on.
public sealed partial class GameEventManager
{
    public event Action<ProgressionData>? OnProgressionNodeComplete;
    public void ProgressionNodeComplete(ProgressionData progressionData) =>
        OnProgressionNodeComplete.Tell(progressionData);

    public event Action<ProgressionData>? OnWorldProgressionComplete;
    public void WorldProgressionComplete(ProgressionData progressionData) =>
        OnWorldProgressionComplete.Tell(progressionData);

    public event Action<ProgressionData>? OnProgressionMade;
    public void ProgressiongMade(ProgressionData progressionData) => OnProgressionMade.Tell(progressionData);

    public event Action<ProgressionData>? OnNextSubNodeSpawned;
    public void NextSubNodeSpawned(ProgressionData progressionData) => OnNextSubNodeSpawned.Tell(progressionData);

    public event Action<FoodItem>? OnFoodItemSpawned;
    public void FoodItemSpawned(FoodItem foodItem) => OnFoodItemSpawned.Tell(foodItem);

    public event Action<FoodItem>? OnFoodItemStateChanged;
    public void FoodItemStateChanged(FoodItem foodItem) => OnFoodItemStateChanged.Tell(foodItem);

    public event Action<ProgressionTheme>? OnThemeChanged;
    public void ThemeChanged(ProgressionTheme theme) => OnThemeChanged.Tell(theme);

    public event Action<CatStyle>? OnCatAdversaryChanged;
    public void CatAdversaryChanged(CatStyle catStyle) => OnCatAdversaryChanged.Tell(catStyle);

    public event Action<BossProgression>? OnBossReady;
    public void BossReady(BossProgression bossProgression) => OnBossReady.Tell(bossProgression);

    public event Action? OnBossGo;
    public void BossGo() => OnBossGo.Tell();

    public event Action<BossProgression>? OnBossStarted;
    public void BossStarted(BossProgression boss) => OnBossStarted.Tell(boss);

    public event Action<BossResult>? OnBossEnded;
    public void BossEnded(BossResult result) => OnBossEnded.Tell(result);

    public event Action<BossProgression>? OnBossProgressionMade;
    public void BossProgressionMade(BossProgression bossProgression) => OnBossProgressionMade.Tell(bossProgression);

    public event Action<BossProgression>? OnBossTimerChanged;
    public void BossTimerChanged(BossProgression bossProgression) => OnBossTimerChanged.Tell(bossProgression);

    public event Action? OnPostBossProgressionResumed;
    public void PostBossProgressionResumed() => OnPostBossProgressionResumed.Tell();

    public event Action? OnTrophyGained;
    public void TrophyGained() => OnTrophyGained.Tell();

    public event Action? OnLoopingSubNode;
    public void LoopingSubNode() => OnLoopingSubNode.Tell();

    public event Action<GameplayGift>? OnGameplayGiftSpawned;
    public void GameplayGiftSpawned(GameplayGift gameplayGift) => OnGameplayGiftSpawned.Tell(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftPressed;
    public void GameplayGiftPressed(GameplayGift gameplayGift) => OnGameplayGiftPressed.Tell(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftClaimed;
    public void GameplayGiftClaimed(GameplayGift gameplayGift) => OnGameplayGiftClaimed.Tell(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftDismissed;
    public void GameplayGiftDismissed(GameplayGift gameplayGift) => OnGameplayGiftDismissed.Tell(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftTimeEnded;
    public void GameplayGiftTimeEnded(GameplayGift gameplayGift) => OnGameplayGiftTimeEnded.Tell(gameplayGift);

    public event Action<bool>? OnAutoClickerStateChanged;
    public void AutoClickerStateChanged(bool active) => OnAutoClickerStateChanged.Tell(active);

    public event Action? OnOfflineEarningsClaimed;
    public void OfflineEarningsClaimed() => OnOfflineEarningsClaimed.Tell();
}
