using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<ProgressionData>? OnProgressionNodeComplete;
    public void ProgressionNodeComplete(ProgressionData progressionData) =>
        OnProgressionNodeComplete?.Invoke(progressionData);

    public event Action<ProgressionData>? OnWorldProgressionComplete;
    public void WorldProgressionComplete(ProgressionData progressionData) =>
        OnWorldProgressionComplete?.Invoke(progressionData);

    public event Action<ProgressionData>? OnProgressionMade;
    public void ProgressiongMade(ProgressionData progressionData) => OnProgressionMade?.Invoke(progressionData);

    public event Action<ProgressionData>? OnNextSubNodeSpawned;
    public void NextSubNodeSpawned(ProgressionData progressionData) => OnNextSubNodeSpawned?.Invoke(progressionData);

    public event Action<FoodItem>? OnFoodItemSpawned;
    public void FoodItemSpawned(FoodItem foodItem) => OnFoodItemSpawned?.Invoke(foodItem);

    public event Action<FoodItem>? OnFoodItemStateChanged;
    public void FoodItemStateChanged(FoodItem foodItem) => OnFoodItemStateChanged?.Invoke(foodItem);

    public event Action<ProgressionTheme>? OnThemeChanged;
    public void ThemeChanged(ProgressionTheme theme) => OnThemeChanged?.Invoke(theme);

    public event Action<CatStyle>? OnCatAdversaryChanged;
    public void CatAdversaryChanged(CatStyle catStyle) => OnCatAdversaryChanged?.Invoke(catStyle);

    public event Action<BossProgression>? OnBossReady;
    public void BossReady(BossProgression bossProgression) => OnBossReady?.Invoke(bossProgression);

    public event Action? OnBossGo;
    public void BossGo() => OnBossGo?.Invoke();

    public event Action<BossProgression>? OnBossStarted;
    public void BossStarted(BossProgression boss) => OnBossStarted?.Invoke(boss);

    public event Action<BossResult>? OnBossEnded;
    public void BossEnded(BossResult result) => OnBossEnded?.Invoke(result);

    public event Action<BossProgression>? OnBossProgressionMade;
    public void BossProgressionMade(BossProgression bossProgression) => OnBossProgressionMade?.Invoke(bossProgression);

    public event Action<BossProgression>? OnBossTimerChanged;
    public void BossTimerChanged(BossProgression bossProgression) => OnBossTimerChanged?.Invoke(bossProgression);

    public event Action? OnPostBossProgressionResumed;
    public void PostBossProgressionResumed() => OnPostBossProgressionResumed?.Invoke();

    public event Action? OnTrophyGained;
    public void TrophyGained() => OnTrophyGained?.Invoke();

    public event Action? OnLoopingSubNode;
    public void LoopingSubNode() => OnLoopingSubNode?.Invoke();

    public event Action<GameplayGift>? OnGameplayGiftSpawned;
    public void GameplayGiftSpawned(GameplayGift gameplayGift) => OnGameplayGiftSpawned?.Invoke(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftPressed;
    public void GameplayGiftPressed(GameplayGift gameplayGift) => OnGameplayGiftPressed?.Invoke(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftClaimed;
    public void GameplayGiftClaimed(GameplayGift gameplayGift) => OnGameplayGiftClaimed?.Invoke(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftDismissed;
    public void GameplayGiftDismissed(GameplayGift gameplayGift) => OnGameplayGiftDismissed?.Invoke(gameplayGift);

    public event Action<GameplayGift>? OnGameplayGiftTimeEnded;
    public void GameplayGiftTimeEnded(GameplayGift gameplayGift) => OnGameplayGiftTimeEnded?.Invoke(gameplayGift);

    public event Action<bool>? OnAutoClickerStateChanged;
    public void AutoClickerStateChanged(bool active) => OnAutoClickerStateChanged?.Invoke(active);

    public event Action? OnOfflineEarningsClaimed;
    public void OfflineEarningsClaimed() => OnOfflineEarningsClaimed?.Invoke();
}
