/*
 * Shows the current mission and lets the player claim it. `RefreshScreen` decides whether the
 * button is visible and fetches the mission, whose updates then call `UpdateMissionProgress`,
 * which picks the running or the claim state. Two flags keep a state from being set up twice, and
 * `ShowAnew` clears them when language, mode, lesson or fight makes the contents stale. The bubble
 * opens on a press, on completion and after a lesson, and closes when the fight needs the room.
 */
using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.Localisation;
using CrumbClub.Services;

namespace CrumbClub.Game.Events;

/// <summary>The current mission: a chef's button beside the table, and a speech bubble with the progress.</summary>
public sealed partial class CurrentMissionScreen : ScreenBase
{
    private const string c_doneSound = "rewards/milestone";

    /// <summary>A bubble that the player has opened stays this long, even if it covers the button that starts the fight.</summary>
    private const double c_secondsToRead = 6;

    /// <summary>
    /// With a fade of 0.4 before and after, the rays show for 4.8 seconds in all.
    /// </summary>
    private const float c_joySeconds = 4;
    private const float c_joyFadeSeconds = 0.4f;

    /// <summary>
    /// The mission whose updates this screen listens to. `Forget` removes the handler but leaves
    /// the reference.
    /// </summary>
    private Mission? m_mission;
    /// <summary>
    /// The last mission that was celebrated, so that setting up its claim state anew doesn't repeat
    /// the sound and confetti.
    /// </summary>
    private Mission? m_celebrated;
    /// <summary>
    /// At most one of the two flags is true. Both false makes the next update set up its state from
    /// scratch.
    /// </summary>
    private bool m_inProgressStateSetup;
    private bool m_inClaimStateSetup;
    /// <summary>
    /// When the player last opened the bubble by a press; other ways of opening don't set it.
    /// </summary>
    private double m_askedAt;

    public static CurrentMissionScreen? Instance => ScreenInstance<CurrentMissionScreen>.Current;

    public bool IsPopoutOpen => m_popoutParent.ActiveSelf;

    /// <summary>The reward depends on the food of the main mode, so it can only be claimed there.</summary>
    private static bool IsAway => ModeManager.Current != ModeType.MainMode;

    private static bool IsTold => FeatureUnlockManager.IsFeatureUnlocked(FeatureID.CurrentMission);

    /// <summary>The fight and the button that starts it stand where the bubble would.</summary>
    private static bool IsInTheWay => WorldProgressionManager.Instance is { } world
        && (world.IsVersingBoss || world.CurrentProgressionData is { IsLooping: true } or { IsBossReady: true });

    /// <summary>
    /// For opening without being asked, so it yields to the fight. A press on the chef opens the
    /// bubble regardless.
    /// </summary>
    public void OpenPopout()
    {
        if (!IsPopoutOpen && !IsInTheWay)
            m_popoutParent.SetActive(true);
    }

    public void ClosePopout()
    {
        if (IsPopoutOpen)
            m_popoutParent.SetActive(false);
    }

    public Mission? GetCurrentMission()
    {
        // Removed before subscribing again, so repeated calls leave a single handler, and a
        // mission that was replaced no longer reaches this screen.
        Forget();
        m_mission = CurrentMissionManager.Instance?.GetCurrentMission();
        if (m_mission is { } mission)
            mission.OnMissionUpdated += UpdateMissionProgress;
        else
            ClosePopout();
        return m_mission;
    }

    public void UpdateMissionProgress()
    {
        // Nothing changes during a lesson; `OnTutorialSequenceEnded` catches up. An inactive
        // button means that the mission is locked, missing or out of the main mode.
        if (TutorialManager.IsInSequence || m_mission is not { } mission || !m_iconButton.Object.ActiveSelf)
            return;
        if (mission.MissionCompleted)
            SetClaimState();
        else
            SetInProgressState();
    }

    public void SetInProgressState()
    {
        var mission = m_mission!;
        // Texts and parts are switched once per state, while the bars and numbers below follow
        // each update.
        if (!m_inProgressStateSetup)
        {
            (m_inProgressStateSetup, m_inClaimStateSetup) = (true, false);
            ShowState(isDone: false);
            m_descriptionText.Text = MissionDescriptionUtil.GetDescription(mission, m_descriptionText.Colour);
            m_notificationHandler.HideNotificationType(UINotificationType.Exlamation);
        }

        // A share of 1: 3 of 12 fills both bars to 0.25.
        m_progressionSlider.FillAmount = m_smallBar.FillAmount = (float)mission.GetCompletionPercentage;
        m_progressionText.Text = MissionDescriptionUtil.GetProgressionString(mission, m_progressionText.Colour);
    }

    public void SetClaimState()
    {
        // Leaves before the flags are set, so the claim state is still set up in full when the
        // player returns to the main mode.
        if (IsAway)
        {
            ClosePopout();
            return;
        }

        if (m_inClaimStateSetup)
            return;
        var mission = m_mission!;
        (m_inProgressStateSetup, m_inClaimStateSetup) = (false, true);
        ShowState(isDone: true);
        m_smallBar.FillAmount = 1;
        m_wishText.Text = MissionDescriptionUtil.GetDescription(mission, m_wishText.Colour);
        m_claimButton.SetButtonState(ButtonState.CTA);
        // Without a reward definition the button gets an empty cost.
        m_claimButton.SetCost(mission.RewardDefinition?.PrimaryRewardAsRichTextString() ?? "", showParent: true);
        m_notificationHandler.ShowNotificationType(UINotificationType.Exlamation, ignoreFeatureLock: false);
        OpenPopout();
        // If the fight kept the bubble shut, the mission stays uncelebrated, and a later set-up
        // such as `ShowAnew` after the fight can make up for it.
        if (IsPopoutOpen && m_celebrated != mission)
            Celebrate(mission);
    }

    public void OnIconButtonPressed()
    {
        if (IsPopoutOpen)
            ClosePopout();
        else if (GetCurrentMission() is not null)
        {
            // Starts the reading time that `OnLoopingSubNode` respects.
            m_askedAt = Stage.Time.Now;
            m_popoutParent.SetActive(true);
        }
    }

    public void OnClaimButtonPressed()
    {
        CurrentMissionManager.Instance?.TryClaimMission(m_claimButton.Object);
        // The manager has drawn the next mission by now, so this fetches it, subscribes to it and
        // leaves the claim state.
        RefreshScreen();
    }

    protected override void OnWake() => ScreenInstance<CurrentMissionScreen>.Set(this);

    protected override void AddEvents()
    {
        m_iconButton.OnButtonPressed += OnIconButtonPressed;
        m_claimButton.OnButtonPressed += OnClaimButtonPressed;
        var bus = App.GameEventManager;
        bus.OnModeChangeFinished += OnModeChangeFinished;
        bus.OnFeatureLockUpdated += OnFeatureLockUpdated;
        bus.OnBossReady += OnBossReady;
        bus.OnLoopingSubNode += OnLoopingSubNode;
        bus.OnPostBossProgressionResumed += ShowAnew;
        LocalisationManager.OnLanguageChangedEvent += ShowAnew;
        if (TutorialSequenceManager.Instance is { } lessons)
        {
            lessons.OnTutorialSequenceStarted += OnTutorialSequenceStarted;
            lessons.OnTutorialSequenceEnded += OnTutorialSequenceEnded;
        }

        SideButtonScreen.Instance?.AddButton(m_iconButton.Object, SideButtonScreen.Side.Left, forceToTop: true);
    }

    /// <summary>
    /// Undoes `AddEvents` and also drops the mission's handler, since the mission belongs to the
    /// manager and can outlive this screen.
    /// </summary>
    protected override void RemoveEvents()
    {
        Forget();
        m_iconButton.OnButtonPressed -= OnIconButtonPressed;
        m_claimButton.OnButtonPressed -= OnClaimButtonPressed;
        var bus = App.GameEventManager;
        bus.OnModeChangeFinished -= OnModeChangeFinished;
        bus.OnFeatureLockUpdated -= OnFeatureLockUpdated;
        bus.OnBossReady -= OnBossReady;
        bus.OnLoopingSubNode -= OnLoopingSubNode;
        bus.OnPostBossProgressionResumed -= ShowAnew;
        LocalisationManager.OnLanguageChangedEvent -= ShowAnew;
        if (TutorialSequenceManager.Instance is { } lessons)
        {
            lessons.OnTutorialSequenceStarted -= OnTutorialSequenceStarted;
            lessons.OnTutorialSequenceEnded -= OnTutorialSequenceEnded;
        }

        SideButtonScreen.Instance?.RemoveButton(m_iconButton.Object, m_home);
    }

    protected override void RefreshScreen()
    {
        // The mission is fetched only if the first two conditions hold.
        var isShown = IsTold && !IsAway && GetCurrentMission() is not null;
        // Must come before the update, which does nothing while the button is inactive.
        m_iconButton.Object.SetActive(isShown);
        if (isShown)
            UpdateMissionProgress();
        else
            ClosePopout();
    }

    private void Forget()
    {
        // Removing a handler that is not there has no effect, so this may be called repeatedly.
        if (m_mission is { } mission)
            mission.OnMissionUpdated -= UpdateMissionProgress;
    }

    private void ShowState(bool isDone)
    {
        m_progressChef.SetActive(!isDone);
        m_rewardChef.SetActive(isDone);
        m_progressStateParent.SetActive(!isDone);
        m_claimStateParent.SetActive(isDone);
    }

    private void Celebrate(Mission mission)
    {
        m_celebrated = mission;
        AudioManager.PlayOneShot(c_doneSound);
        m_confetti.Object.SetActive(true);
        m_stars.Object.SetActive(true);
        StartSequence(Shine());
        // Has each base generator show its visuals as part of the joy; without an engine the loop
        // is empty.
        foreach (var cat in ClickerEngine.Instance?.BaseIdleGenerators ?? [])
            App.GameEventManager.GeneratedVisuals(cat);
    }

    private IEnumerator Shine()
    {
        m_rays.Object.SetActive(true);
        yield return Stage.Motions.Play(m_rays, c_joyFadeSeconds, Fade);
        yield return Wait.Seconds(c_joySeconds);
        // Runs the same fade backwards: a `way` of 0.25 gives an alpha of 0.75.
        yield return Stage.Motions.Play(m_rays, c_joyFadeSeconds, way => Fade(1 - way));
        m_rays.Object.SetActive(false);

        void Fade(float way) => m_rays.Colour = m_rays.Colour with { A = way };
    }

    /// <summary>
    /// For changes that make the shown texts or state stale. With the flags cleared, the refresh
    /// sets up everything again, even if the state is the same.
    /// </summary>
    private void ShowAnew()
    {
        m_inProgressStateSetup = m_inClaimStateSetup = false;
        RefreshScreen();
    }

    private void OnTutorialSequenceStarted(TutorialStepSequence sequence)
    {
        // The flags stay as they are, so the mark returns only through `ShowAnew` at the end of
        // the lesson.
        m_notificationHandler.HideNotificationType(UINotificationType.Exlamation);
        ClosePopout();
    }

    /// <summary>The mission may have been completed during the lesson.</summary>
    private void OnTutorialSequenceEnded(TutorialStepSequence sequence)
    {
        ShowAnew();
        // The refresh opens the bubble by itself only for a completed mission; this also opens it
        // for a running one.
        if (m_iconButton.Object.ActiveSelf)
            OpenPopout();
    }

    private void OnModeChangeFinished(ModeType mode, ModeType previous) => ShowAnew();

    private void OnBossReady(BossProgression boss) => ClosePopout();

    /// <summary>Raised for every plate, perhaps each second, so a bubble that was just opened stays.</summary>
    private void OnLoopingSubNode()
    {
        // Pressed at 100, the bubble survives a plate at 105 and closes with one at 107. A bubble
        // that opened by itself has no such delay of its own.
        if (Stage.Time.Now - m_askedAt > c_secondsToRead)
            ClosePopout();
    }

    private void OnFeatureLockUpdated(FeatureID feature, FeatureState state)
    {
        if (feature == FeatureID.CurrentMission)
            ShowAnew();
    }
}
