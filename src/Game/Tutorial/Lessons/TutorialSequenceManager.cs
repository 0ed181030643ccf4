using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Tutorial;

/// <summary>
/// Gives the lessons, one at a time. The save names the one that runs, so that it is taken up again after a restart, and
/// those that wait for their turn.
/// </summary>
public sealed partial class TutorialSequenceManager : SingletonInstance<TutorialSequenceManager>
{
    private const string m_introID = "Intro";
    private const string CurrentNufIdKey = "currentNufId";
    private const string c_gachaSequenceID = "Gacha";

    private Sequence? m_run;

    public event Action<TutorialStepSequence>? OnTutorialSequenceStarted;

    public event Action<TutorialStepSequence>? OnTutorialSequenceEnded;

    /// <summary>Raised with true when the player may scroll lists during a lesson, and with false when no longer.</summary>
    public event Action<bool>? OnToggleScrollRectBlock;

    public TutorialStepSequence? CurrentTutorialStepSequence { get; private set; }

    public bool IsInSequence => CurrentTutorialStepSequence is not null;

    public bool IsGachaSequence => CurrentTutorialStepSequence?.ID == c_gachaSequenceID;

    /// <summary>A step leaves it to the player to close what is open, by the back key, too.</summary>
    public bool IsWaitingForScreens { get; private set; }

    public bool HasGivenUp { get; private set; }

    /// <summary>The game has the lessons' screen. Without it, no lesson starts.</summary>
    public bool IsTeaching { get; private set; }

    public static TutorialStepDatabase TutorialStepDatabase => App.DefinitionManager.GetTutorialStepDatabase();

    /// <summary>The player is being asked which saved game to keep. A lesson would block the buttons of that popup.</summary>
    private static bool IsPlayerAsked => GameCloudSaveManager.Exists && GameCloudSaveManager.Instance.CurrentConflict is not null;

    /// <summary>A lesson is running, or was when the game was closed.</summary>
    public static bool HasUnfinishedLesson => !string.IsNullOrEmpty(DefaultSave.Instance.GetString(CurrentNufIdKey, ""));

    /// <summary>Nothing has been eaten yet.</summary>
    public static bool IsBootTutorial() =>
        WorldProgressionManager.Instance?.GetModeProgressionData(ModeType.MainMode) is { WorldProgression: 0, Node: 0 };

    /// <summary>Greets a new player, or takes up the lesson in which the game was closed.</summary>
    public void CheckBootSequence()
    {
        if (!IsTeaching)
            return;
        var isNew = IsBootTutorial();
        var id = isNew ? m_introID : DefaultSave.Instance.GetString(CurrentNufIdKey, "");
        if (isNew)
            m_waiting.Clear();
        if (TutorialStepDatabase.GetTutorialStepSequenceByID(id) is { } sequence && sequence.CanBeTaught)
            Begin(sequence, LessonStart.Resumed);
        else
            DefaultSave.Instance.SetString(CurrentNufIdKey, "");
    }

    /// <summary>Begins a lesson now, or when those before it are over.</summary>
    public void StartStepSequence(TutorialStepSequence sequence)
    {
        if (!IsTeaching || !sequence.HasMetContextualCondition)
            return;
        if (IsInSequence || IsPlayerAsked || !IsItsTurn(sequence) || (sequence.IsPatient && !IsQuiet))
            Enqueue(sequence);
        else
            Begin(sequence, LessonStart.AtOnce);
    }

    public void ToggleIsWaitingForScreensToClose(bool toggleOn)
    {
        IsWaitingForScreens = toggleOn;
        OnToggleScrollRectBlock?.Invoke(toggleOn);
    }

    /// <summary>Ends the lesson early, since its current step can't be done any more.</summary>
    public void GiveUp() => HasGivenUp = true;

    protected override void OnWake()
    {
        TutorialManager.Reset();
        IsTeaching = SceneStateManager.Instance?.GetScene(SceneName.Tutorial) is not null;
        ReadQueue();
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnFeatureLockUpdated += OnFeatureUnlocked;
        foreach (var sequence in TutorialStepDatabase.ContextualStepSequences)
            sequence.AddEvents();
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnFeatureLockUpdated -= OnFeatureUnlocked;
        foreach (var sequence in TutorialStepDatabase.ContextualStepSequences)
            sequence.RemoveEvents();
    }

    protected override void OnUpdate()
    {
        // Also after an exception in a step, or input would stay blocked.
        if (CurrentTutorialStepSequence is { } sequence && m_run is not { IsRunning: true })
            End(sequence);
        else if (!IsInSequence)
            StartNext();
    }

    private void OnFeatureUnlocked(FeatureID feature, FeatureState state)
    {
        if (state == FeatureState.Unlocked && TutorialStepDatabase.GetTutorialStepSequenceByFeature(feature) is { } sequence)
            StartStepSequence(sequence);
    }

    private void Begin(TutorialStepSequence sequence, LessonStart start)
    {
        CurrentTutorialStepSequence = sequence;
        HasGivenUp = IsWaitingForScreens = false;
        TutorialManager.BlockInput(true);
        // Keys that go on being pressed aren't meant for what the lesson points at.
        Stage.Input.Focus.Current = null;
        DefaultSave.Instance.SetString(CurrentNufIdKey, sequence.ID);
        WriteQueue();
        ProfileManager.SaveProfile(instant: true);
        OnTutorialSequenceStarted?.Invoke(sequence);
        m_run = StartSequence(DoSequence(sequence, start));
    }

    private void End(TutorialStepSequence sequence)
    {
        m_run = null;
        TutorialManager.Reset();
        App.GameEventManager.HideTutorialDialogue(keepBacking: false);
        App.GameStateManager.PauseGame(false, PauseReason.Lesson);
        if (ProfileManager.Instance is { BlockSave: true } profile)
            profile.BlockSave = false;
        DefaultSave.Instance.SetString(CurrentNufIdKey, "");
        CurrentTutorialStepSequence = null;
        m_canStartNext = m_waiting.Count > 0;
        // The keys may still belong to a button that the lesson was about, or to one behind it.
        Stage.Input.Focus.Current = null;
        OnTutorialSequenceEnded?.Invoke(sequence);
        ProfileManager.SaveProfile(instant: true);
    }

    private IEnumerator DoSequence(TutorialStepSequence sequence, LessonStart start)
    {
        // Wait until the call that triggered the lesson has returned and the initial screens have loaded.
        yield return null;
        var screens = SceneStateManager.Instance!;
        yield return Wait.While(() => screens.IsLoadingInitialScenes);
        if (start == LessonStart.AtOnce && !screens.AllClosableScreensClosed)
            screens.CloseAllScreens();

        var hasStarted = start != LessonStart.Resumed;
        foreach (var section in sequence.SequenceSections)
        {
            foreach (var step in section.Sequence)
            {
                hasStarted |= step is TutorialStepBlockSave;
                if (!hasStarted || (start == LessonStart.Late && step.IsOverWhenLate))
                    continue;
                yield return step.OnStep();
                if (HasGivenUp)
                    yield break;
                TutorialManager.BlockInput(true);
                Report(sequence, section, step);
            }
        }
    }

    private static void Report(TutorialStepSequence sequence, TutorialStepSequenceSection section, TutorialStep step)
    {
        if (sequence.IsContextualSequence || !step.SendAnalyticsEvent)
            return;
        var number = TutorialStepDatabase.GetSequenceId(step);
        App.AnalyticsManager.OnTutorialStepComplete(
            number, $"Step Completed: {sequence.ID}_{section.Description}_{step.GetType().Name}",
            $"{number} {sequence.ID}: {step.TutorialStepID}");
    }
}
