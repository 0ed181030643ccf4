using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>The panel of a fight: the rival's dish, the clock, and the buttons that start it and give it up.</summary>
public sealed class BossUI : Component
{
    private const double c_progressionWhenThePlayerCanRetreat = 20;
    private const float c_dropSeconds = 0.25f;
    private const float c_dropHeight = 360;
    private const float c_lastSeconds = 3;
    private const float c_beatScale = 0.06f;
    private const string c_tickSound = "ui/tick";

    private float m_beat;
    private int m_tenthsShown = -1;

    public UberButton BossButton { get; set; } = null!;

    /// <summary>Makes the button jump as long as the player can win.</summary>
    public Hopping BossButtonHopping { get; set; } = null!;

    public UberButton RetreatButton { get; set; } = null!;

    public SceneObject RemainingTimeParent { get; set; } = null!;

    /// <summary>Hidden while the panel is shown in its place.</summary>
    public SceneObject FoodStrip { get; set; } = null!;

    public ImageSlicedFilled RemainingTimeBar { get; set; } = null!;

    public GameText RemainingTimeText { get; set; } = null!;

    public FoodBar BossProgressionBar { get; set; } = null!;

    /// <summary>The player is being told that the rival can be beaten now.</summary>
    public bool IsPromptingPlayer { get; private set; }

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnBossProgressionMade += ShowProgress;
        bus.OnBossTimerChanged += ShowTime;
        bus.OnBossStarted += OnBossStarted;
        bus.OnBossReady += OnBossReady;
        bus.OnBossEnded += OnBossEnded;
        bus.OnPostBossProgressionResumed += HidePanel;
        bus.OnLoopingSubNode += OnLoopingSubNode;
        bus.OnModeChangeFinished += OnModeChangeFinished;
        bus.OnGeneratedLevelled += OnGeneratorLevelled;
        BossButton.OnButtonPressed += StartBoss;
        RetreatButton.OnButtonPressed += Retreat;
        LocalisationManager.OnLanguageChangedEvent += ShowTimeAnew;
        Initialize();
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnBossProgressionMade -= ShowProgress;
        bus.OnBossTimerChanged -= ShowTime;
        bus.OnBossStarted -= OnBossStarted;
        bus.OnBossReady -= OnBossReady;
        bus.OnBossEnded -= OnBossEnded;
        bus.OnPostBossProgressionResumed -= HidePanel;
        bus.OnLoopingSubNode -= OnLoopingSubNode;
        bus.OnModeChangeFinished -= OnModeChangeFinished;
        bus.OnGeneratedLevelled -= OnGeneratorLevelled;
        BossButton.OnButtonPressed -= StartBoss;
        RetreatButton.OnButtonPressed -= Retreat;
        LocalisationManager.OnLanguageChangedEvent -= ShowTimeAnew;
    }

    private static void Retreat() => World.RetreatFromBoss();

    private void Initialize()
    {
        var progression = World.CurrentProgressionData;
        BossButton.Object.SetActive(progression.IsBossReady || progression.IsLooping);
        CheckCallout();
    }

    /// <summary>A list that is open would lie where the player's hand feeds the cat.</summary>
    private void StartBoss()
    {
        SceneStateManager.Instance!.CloseAllScreens();
        BossButton.Object.SetActive(false);
        World.StartBossButtonPressed();
    }

    private void OnLoopingSubNode()
    {
        // The tower has one fight for each visit.
        if (World.IsInBossStartSequence || ModeManager.Current == ModeType.Tower)
            return;
        BossButton.Object.SetActive(true);
        CheckCallout();
    }

    private void OnGeneratorLevelled(BaseGenerator generator, double levels) => CheckCallout();

    private void CheckCallout()
    {
        if (!BossButton.Object.ActiveSelf)
            return;
        IsPromptingPlayer = World.CanBeatBoss();
        BossButtonHopping.Enabled = IsPromptingPlayer;
        BossButton.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, IsPromptingPlayer);
    }

    private void OnBossReady(BossProgression boss)
    {
        BossButton.Object.SetActive(false);
        RemainingTimeParent.SetActive(true);
        FoodStrip.SetActive(false);
        var place = RemainingTimeParent.Rect;
        Stage.Motions.Play(
            RemainingTimeParent, c_dropSeconds, way => place.AnchoredPosition = new(0, (1 - way) * c_dropHeight), Easing.OutBack);
        ShowProgress(boss);
        ShowTime(boss);
    }

    private void OnBossStarted(BossProgression boss)
    {
        BossButton.Object.SetActive(false);
        RetreatButton.Object.SetActive(World.GetCurrentWorldProgression() > c_progressionWhenThePlayerCanRetreat);
    }

    private void OnBossEnded(BossResult result) => HideButtons();

    private void OnModeChangeFinished(ModeType mode, ModeType previous)
    {
        if (mode is ModeType.MainMode or ModeType.EventMode)
            Initialize();
        else if (mode == ModeType.DailyDonut)
            HideButtons();
        CheckCallout();
    }

    private void HideButtons()
    {
        BossButton.Object.SetActive(false);
        RetreatButton.Object.SetActive(false);
    }

    private void HidePanel()
    {
        RemainingTimeParent.SetActive(false);
        FoodStrip.SetActive(true);
    }

    private void ShowProgress(BossProgression boss) => BossProgressionBar.Show(
        boss.GetProgressionPercentage, boss.GetProgressionPreviousPercentage,
        boss.GetProgressionRemaining, boss.LatestBaseGenerator);

    private void ShowTimeAnew()
    {
        m_tenthsShown = -1;
        if (World.BossProgression is { } boss)
            ShowTime(boss);
    }

    private void ShowTime(BossProgression boss)
    {
        var (seconds, left) = (boss.GetBossTimeCurrent, boss.GetBossTimePercentage);
        RemainingTimeBar.FillAmount = left;
        var tenths = (int)MathF.Round(seconds * 10);
        if (tenths != m_tenthsShown)
        {
            m_tenthsShown = tenths;
            RemainingTimeText.Text = UtilStringFormator.FormatCompetitionTime(seconds, RemainingTimeText.Colour);
            RemainingTimeBar.Sprite = Stage.Art.Get(Kit.TimeFilling(left));
        }

        var beat = seconds is > 0 and < c_lastSeconds ? seconds % 1 : 0;
        RemainingTimeText.Transform.ScaleTo(1 + c_beatScale * beat);
        if (beat > m_beat)
            AudioManager.PlayOneShot(c_tickSound);
        m_beat = beat;
    }
}
