/*
 * Reports progress, food items, bosses and gameplay gifts through public delegate fields, each
 * with a method that invokes it. With no handler attached the call does nothing. Otherwise the
 * handlers run one after another, in the order they were added, before the method returns. An
 * exception from one reaches the caller and the later ones are not run. Attach with += and detach
 * with -=, as plain assignment replaces the handlers already there.
 */
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    /// <summary>
    /// FeatureUnlock listens here when its feature needs a node count, and so do
    /// TutorialFeatureUnlockUI components with ListenOnNodeProgression set. Such a component shows
    /// a new state in the same call only if the feature's handler was added before its own.
    /// </summary>
    public Action<ProgressionData>? OnProgressionNodeComplete;
    public void ProgressionNodeComplete(ProgressionData progressionData) =>
        OnProgressionNodeComplete?.Invoke(progressionData);

    /// <summary>
    /// Features whose NodeProgression is zero are checked here.
    /// </summary>
    public Action<ProgressionData>? OnWorldProgressionComplete;
    public void WorldProgressionComplete(ProgressionData progressionData) =>
        OnWorldProgressionComplete?.Invoke(progressionData);

    public Action<ProgressionData>? OnProgressionMade;
    public void ProgressiongMade(ProgressionData progressionData) => OnProgressionMade?.Invoke(progressionData);

    public Action<ProgressionData>? OnNextSubNodeSpawned;
    public void NextSubNodeSpawned(ProgressionData progressionData) => OnNextSubNodeSpawned?.Invoke(progressionData);

    public Action<FoodItem>? OnFoodItemSpawned;
    public void FoodItemSpawned(FoodItem foodItem) => OnFoodItemSpawned?.Invoke(foodItem);

    public Action<FoodItem>? OnFoodItemStateChanged;
    public void FoodItemStateChanged(FoodItem foodItem) => OnFoodItemStateChanged?.Invoke(foodItem);

    public Action<ProgressionTheme>? OnThemeChanged;
    public void ThemeChanged(ProgressionTheme theme) => OnThemeChanged?.Invoke(theme);

    public Action<CatStyle>? OnCatAdversaryChanged;
    public void CatAdversaryChanged(CatStyle catStyle) => OnCatAdversaryChanged?.Invoke(catStyle);

    public Action<BossProgression>? OnBossReady;
    public void BossReady(BossProgression bossProgression) => OnBossReady?.Invoke(bossProgression);

    /// <summary>
    /// Carries no boss, unlike OnBossReady and OnBossStarted, so a handler that needs one must have
    /// kept it.
    /// </summary>
    public Action? OnBossGo;
    public void BossGo() => OnBossGo?.Invoke();

    public Action<BossProgression>? OnBossStarted;
    public void BossStarted(BossProgression boss) => OnBossStarted?.Invoke(boss);

    public Action<BossResult>? OnBossEnded;
    public void BossEnded(BossResult result) => OnBossEnded?.Invoke(result);

    public Action<BossProgression>? OnBossProgressionMade;
    public void BossProgressionMade(BossProgression bossProgression) => OnBossProgressionMade?.Invoke(bossProgression);

    /// <summary>
    /// Has the same signature as OnBossProgressionMade, so one handler fits both but cannot tell
    /// which of them called it.
    /// </summary>
    public Action<BossProgression>? OnBossTimerChanged;
    public void BossTimerChanged(BossProgression bossProgression) => OnBossTimerChanged?.Invoke(bossProgression);

    public Action? OnPostBossProgressionResumed;
    public void PostBossProgressionResumed() => OnPostBossProgressionResumed?.Invoke();

    public Action? OnTrophyGained;
    public void TrophyGained() => OnTrophyGained?.Invoke();

    public Action? OnLoopingSubNode;
    public void LoopingSubNode() => OnLoopingSubNode?.Invoke();

    /// <summary>
    /// The gift callbacks all pass the gift itself. Their order is up to the callers, as nothing
    /// here checks that a claimed gift was spawned or pressed.
    /// </summary>
    public Action<GameplayGift>? OnGameplayGiftSpawned;
    public void GameplayGiftSpawned(GameplayGift gameplayGift) => OnGameplayGiftSpawned?.Invoke(gameplayGift);

    public Action<GameplayGift>? OnGameplayGiftPressed;
    public void GameplayGiftPressed(GameplayGift gameplayGift) => OnGameplayGiftPressed?.Invoke(gameplayGift);

    public Action<GameplayGift>? OnGameplayGiftClaimed;
    public void GameplayGiftClaimed(GameplayGift gameplayGift) => OnGameplayGiftClaimed?.Invoke(gameplayGift);

    public Action<GameplayGift>? OnGameplayGiftDismissed;
    public void GameplayGiftDismissed(GameplayGift gameplayGift) => OnGameplayGiftDismissed?.Invoke(gameplayGift);

    public Action<GameplayGift>? OnGameplayGiftTimeEnded;
    public void GameplayGiftTimeEnded(GameplayGift gameplayGift) => OnGameplayGiftTimeEnded?.Invoke(gameplayGift);
}
