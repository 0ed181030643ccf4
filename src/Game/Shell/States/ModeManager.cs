using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Shell;

/// <summary>Changes the mode: stops the game cleanly, swaps the screens and goes on.</summary>
public sealed partial class ModeManager : SingletonInstance<ModeManager>
{
    private ModeType m_previousMode;

    /// <summary>Where the player goes once the present change is done, if anywhere.</summary>
    private ModeType? m_modeAtEndOfLoad;

    public ModeManager() => TowerModeManager = new TowerModeManager(this);

    /// <summary>The mode being played; the main mode while there is no manager yet.</summary>
    public static ModeType Current => Instance?.CurrentModeType ?? ModeType.MainMode;

    public ModeType CurrentModeType { get; private set; }

    public bool IsChangingModes { get; private set; }

    /// <summary>Whether the world still belongs to the previous mode.</summary>
    public static bool IsWorldBehind =>
        WorldProgressionManager.Instance is { } world && world.WorldProgressionDefinition.ModeType != Current;

    /// <summary>The party that the player went to last.</summary>
    public LimitedTimeEvent? EnteredEvent { get; private set; }

    public TowerModeManager TowerModeManager { get; }

    /// <summary>Starts a change. Requests during a change are ignored, except for leaving a party, which follows the change.</summary>
    public void ChangeMode(ModeType type)
    {
        if (type == CurrentModeType)
            return;
        if (!IsChangingModes)
            BeginChange(type);
        else if (type == ModeType.MainMode && CurrentModeType == ModeType.EventMode)
            m_modeAtEndOfLoad = ModeType.MainMode;
    }

    public void UpdateLoadingBar(float percentage) => App.GameEventManager.ModeLoadProgress(percentage);

    private void BeginChange(ModeType type)
    {
        if (type == ModeType.EventMode && LimitedTimeEventsManager.Instance?.CurrentEvent is null)
            return;
        // Only a change to the main mode closes the old mode's screens and brings the cats back, so it comes first.
        if (type != ModeType.MainMode && CurrentModeType != ModeType.MainMode)
            (m_modeAtEndOfLoad, type) = (type, ModeType.MainMode);
        StartSequence(Change(type));
    }

    private IEnumerator Change(ModeType type)
    {
        yield return StartSequence(ChangeSequence(type));
        // Needed even if a step has failed, or the load screen would stay for ever.
        try
        {
            App.GameEventManager.ModeChangeLoadFinished(CurrentModeType, m_previousMode);
        }
        finally
        {
            // The results of a donut run or a visit to the tower close with their mode.
            if (CurrentModeType == ModeType.MainMode)
                App.GameStateManager.PauseGame(false, PauseReason.Results);
            App.GameStateManager.ModeChangePauseGame(false);
            IsChangingModes = false;
        }

        if (m_modeAtEndOfLoad is not { } next)
            yield break;
        m_modeAtEndOfLoad = null;
        ChangeMode(next);
    }

    private IEnumerator ChangeSequence(ModeType type)
    {
        UpdateLoadingBar(0);
        IsChangingModes = true;
        App.GameStateManager.ModeChangePauseGame(true);
        App.GameEventManager.ModeChangeLoadStarted(type);
        yield return null;

        yield return StopPlaying();
        UpdateLoadingBar(0.2f);
        LeaveNothingBehind();
        if (type == ModeType.EventMode)
            LimitedTimeEventsManager.Instance?.ClaimForgottenRewards();
        m_previousMode = CurrentModeType;
        CurrentModeType = type;
        yield return Wait.Seconds(0.5);

        UpdateLoadingBar(0.25f);
        // The party may have ended during the wait.
        if (type == ModeType.EventMode && LimitedTimeEventsManager.Instance?.CurrentEvent is null)
            CurrentModeType = type = ModeType.MainMode;
        yield return Enter(type);
        UpdateLoadingBar(0.5f);
        App.GameEventManager.ModeChangeFinished(type, m_previousMode);
        if (m_previousMode == ModeType.Tower)
            yield return Open(SceneName.Map);
        yield return Wait.Seconds(0.5);

        UpdateLoadingBar(1);
    }

    private IEnumerator StopPlaying()
    {
        if (WorldProgressionManager.Instance is not { } world)
            yield break;
        UpdateLoadingBar(0.1f);
        yield return Wait.While(() => world.IsInFoodItemCompletedSequence);
        UpdateLoadingBar(0.12f);
        yield return Wait.While(() => world.IsInBossStartSequence);
        if (App.GameStateManager.IsVersingBoss)
        {
            UpdateLoadingBar(0.15f);
            yield return world.ForceEndBossProgression(BossResult.Retreated);
            UpdateLoadingBar(0.18f);
        }

        UpdateLoadingBar(0.19f);
        yield return Wait.While(() => world.IsInPostBossSequence && !TutorialManager.IsInSequence);
    }

    /// <summary>Credits flying icons and coin stacks, and saves the mode as it was left.</summary>
    private static void LeaveNothingBehind()
    {
        OfflineEarningsManager.Instance?.ClaimBeforeLeaving();
        CurrencyFlyingManager.Instance?.ClaimInstantly();
        CoinStackManager.Instance?.ClaimInstantly(skipFlyingIcons: true);
        App.UIEventManager.WorldProgressionUIRefresh();
        // The next mode reads the record even when no file may be written now.
        ProfileManager.Instance?.PlayerProfile.NoteTime();
        ProfileManager.SaveProfile(instant: true);
    }
}
