/*
 * Runs the rival from the moment it is enabled until it is disabled. OnEnable fetches a food like
 * the player's current one, marks it as the rival's and clears the crying; OnUpdate then triggers
 * bites at an interval and compares the player's progress with the time gone. The bites are only
 * for show, since the food's state follows the boss timer in FoodItemVisual. OnDisable stops the
 * crying loop and gives the food back.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The rival at the table: empties its own plate as the time runs out, and cries once the player is well ahead.</summary>
public sealed class OpponentCat : Component
{
    /// <summary>
    /// Seconds between two bites, so the smaller value while crying means faster eating.
    /// </summary>
    private const float c_eatingSpeedCrying = 0.1f;
    private const float c_eatingSpeed = 0.25f;
    private const double c_cryingThreshold = 0.25;

    private FoodItemVisual? m_foodItem;
    private PlayingSound? m_cryingEvent;
    private float m_currentEatTime;

    public SceneObject FoodItemLocator { get; set; } = null!;

    public ThemeVisualsManager ThemeVisualsManager { get; set; } = null!;

    public CatOpponentAnimator CatAnimator { get; set; } = null!;

    public FoodCrumbParticlesManager CrumbParticleManager { get; set; } = null!;

    public string CryingLoop { get; set; } = "";

    public bool IsCrying { get; private set; }

    public float GetEatTime => IsCrying ? c_eatingSpeedCrying : c_eatingSpeed;

    public static bool ShouldEat => App.GameStateManager.IsVersingBoss && !App.GameStateManager.IsPaused;

    public void SetFoodItem()
    {
        var food = ThemeVisualsManager.CurrentFoodItem?.Food;
        m_foodItem = food is null ? null : ThemeVisualsManager.GetFoodItemByTemplate(food, FoodItemLocator);
        // The mark has to come before Initialize, which activates the food and so lets it
        // subscribe to the boss timer instead of the player's progress.
        m_foodItem?.SetIsOpponentsFood(true);
        m_foodItem?.Initialize();
    }

    public void RemoveFoodItem()
    {
        ThemeVisualsManager.RemoveFoodItem(m_foodItem);
        m_foodItem = null;
    }

    public void SetCryingAudio(bool isCrying)
    {
        if (isCrying)
        {
            // A loop that is already playing is kept, so repeated calls do not stack sounds.
            m_cryingEvent ??= AudioManager.PlayLooping(CryingLoop);
            return;
        }
        if (m_cryingEvent is not null)
            AudioManager.StopLooping(m_cryingEvent, allowFadeout: true);
        m_cryingEvent = null;
    }

    public void PlayEatAnimation()
    {
        m_foodItem?.FoodItemAnimation?.AnimateOpponentFood();
        CatAnimator.PlayEatAnimation();
        CrumbParticleManager.SpawnParticle();
    }

    protected override void OnEnable()
    {
        SetFoodItem();
        m_currentEatTime = 0;
        SetCrying(false);
    }

    protected override void OnDisable()
    {
        SetCryingAudio(false);
        RemoveFoodItem();
    }

    protected override void OnUpdate()
    {
        if (!ShouldEat)
            return;
        m_currentEatTime += Stage.Time.Delta;
        if (m_currentEatTime > GetEatTime)
        {
            m_currentEatTime = 0;
            PlayEatAnimation();
        }

        // Once begun, crying lasts until the component is enabled again.
        if (IsCrying || WorldProgressionManager.Instance?.BossProgression is not { } boss)
            return;
        var elapsed = 1 - boss.GetBossTimePercentage;
        // With 0.7 of the time left, 0.3 has gone: progress of 0.6 is 0.3 ahead and brings tears,
        // 0.5 is only 0.2 ahead and does not.
        if (boss.GetProgressionPercentage - elapsed > c_cryingThreshold)
            SetCrying(true);
    }

    private void SetCrying(bool isCrying)
    {
        IsCrying = isCrying;
        CatAnimator.SetCryingAnimation(isCrying);
        SetCryingAudio(isCrying);
    }
}
