/*
 * Binds a row to a Mission and redraws it whenever the mission reports a change. Initialize sets
 * what stays fixed, such as icon and description, and UpdateDynamicUI switches between the states
 * open, completed and claimed. A press claims the reward, refreshes the row and raises Claimed,
 * upon which MissionList moves it. The row follows its mission only while enabled, and its sibling
 * index decides both its place and its shade.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A row that shows a mission and lets the player take its reward.</summary>
public sealed partial class MissionUI : Component
{
    /// <summary>
    /// Applied once the reward is claimed, not as soon as the mission is completed.
    /// </summary>
    private const float c_doneAlpha = 0.55f;

    /// <summary>What lessons call the button, without the type of the mission.</summary>
    private const string c_lesson = "MissionClaim";

    private static readonly (Colour Back, Colour Edge) s_odd = (Colour.FromRgb(0xFFE9C9), Colour.FromRgb(0xE9B98C));
    private static readonly (Colour Back, Colour Edge) s_even = (Colour.FromRgb(0xFFF0DA), Colour.FromRgb(0xEFC9A4));
    private static readonly (Colour Back, Colour Edge) s_done = (Colour.FromRgb(0xFFDF8C), Colour.FromRgb(0xE0A050));
    private static readonly (Colour Back, Colour Edge) s_claimed = (Colour.FromRgb(0xEFE3D6), Colour.FromRgb(0xD6C6B8));
    private static readonly Colour s_claimedText = Colour.FromRgb(0x80506A);

    private Mission? m_mission;

    /// <summary>Raised after the player has taken the reward.</summary>
    public event Action? Claimed;

    public UberButton RewardButton { get; private set; } = null!;

    /// <summary>
    /// False as well while the row has no mission.
    /// </summary>
    public bool IsClaimed => m_mission is { MissionRewardClaimed: true };

    public void Initialize(Mission mission)
    {
        // Lets go of the previous mission first; otherwise its updates would go on redrawing a row
        // that shows another one.
        Forget();
        m_mission = mission;
        mission.OnMissionUpdated += UpdateDynamicUI;
        m_icon.Sprite = Kit.SpriteFor(PictureOf(mission.MissionType), c_iconSize, c_iconSize);
        m_descriptionText.Text = MissionDescriptionUtil.GetDescription(mission, m_descriptionText.Colour);
        RewardButton.SetText("Claim");
        // Makes the ID differ by kind, for example MissionClaimTrophies.
        RewardButton.TutorialButtonID!.ID = $"{c_lesson}{mission.MissionType}";
        ShowReward();
        UpdateDynamicUI();
        UpdateSorting();
    }

    /// <summary>
    /// Redraws from the mission's present state, so it can be called at any time and does nothing
    /// before Initialize.
    /// </summary>
    public void UpdateDynamicUI()
    {
        if (m_mission is not { } mission)
            return;
        var isDone = mission.MissionCompleted;
        m_barImage.Object.SetActive(!isDone);
        m_barCompleted.Object.SetActive(isDone);
        m_barImage.FillAmount = (float)mission.GetCompletionPercentage;
        m_progressionText.Text = isDone
            ? LocalizationUtil.GetLocalization("Completed")
            : MissionDescriptionUtil.GetProgressionString(mission, m_progressionText.Colour);
        // The reward panel gives way on completion: first to the button, then, once claimed, to
        // the check mark.
        RewardButton.Object.SetActive(isDone && !IsClaimed);
        RewardButton.SetButtonState(ButtonState.CTA);
        m_rewardTextBacking.SetActive(!isDone);
        m_claimedBacking.SetActive(IsClaimed);
        m_progress.Alpha = IsClaimed ? c_doneAlpha : 1;
        m_descriptionText.Colour = IsClaimed ? s_claimedText : KitColours.Ink;
        UpdateBackingColour();
    }

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    public void UpdateSorting()
    {
        // Open rows aren't moved and keep their order. Completed ones are each put in front, so if
        // A and then B are handled, B ends above A.
        if (IsClaimed)
            UtilUI.SetSceneObjectAsLastChild(Object);
        else if (m_mission is { MissionCompleted: true })
            UtilUI.SetSceneObjectAsFirstChild(Object);
    }

    /// <summary>Rows alternate between two shades.</summary>
    public void UpdateBackingColour()
    {
        // Claimed is tested first because such a mission can still count as completed. The last
        // choice depends on the sibling index, so this has to run again after sorting.
        var colours = IsClaimed ? s_claimed
            : m_mission is { MissionCompleted: true } ? s_done
            : Object.SiblingIndex % 2 == 0 ? s_odd : s_even;
        (m_backingImage.Colour, m_backingEdge.Colour) = colours;
    }

    protected override void OnEnable()
    {
        RewardButton.OnButtonPressed += OnButtonPressed;
        App.GameEventManager.OnTrophyGained += ShowReward;
        if (m_mission is { } mission)
        {
            // Initialize may have subscribed already. Removing a handler that isn't there does
            // nothing, so this pair leaves exactly one subscription either way.
            mission.OnMissionUpdated -= UpdateDynamicUI;
            mission.OnMissionUpdated += UpdateDynamicUI;
            // Catches up on changes made while the row was disabled and not listening.
            UpdateDynamicUI();
        }
    }

    protected override void OnDisable()
    {
        RewardButton.OnButtonPressed -= OnButtonPressed;
        App.GameEventManager.OnTrophyGained -= ShowReward;
        // The subscription ends but m_mission stays, which lets OnEnable take it up again.
        Forget();
    }

    /// <summary>Missions about food show the food that is on the table.</summary>
    private static string PictureOf(MissionType type) =>
        type == MissionType.ProgressionFood && ProgressionThemeManager.Instance?.CurrentFoodItem is { } food
            ? Drawings.Name(food.IconSprite)
            : $"ui/{IconOf(type)}";

    private static string IconOf(MissionType type) => type switch
    {
        MissionType.PlayTime => "icon_timer",
        MissionType.Trophies => "icon_trophy",
        MissionType.ProgressionFood => "icon_food_line",
        MissionType.DailyDonutAttempts => "icon_donut",
        MissionType.TapAndAutoTap => "tab_icon_clicker",
        MissionType.GameplayGifts => "gift_basket",
        MissionType.SkillCasts => "skill_1",
        MissionType.OutfitPhoto => "icon_camera",
        _ => "icon_mission"
    };

    /// <summary>Called after each trophy, too, since rewards in coins grow with it.</summary>
    private void ShowReward()
    {
        // Empty if there is no mission or it has no reward definition; the text and the button's
        // cost are then written with nothing in them.
        var reward = m_mission?.RewardDefinition?.PrimaryRewardAsRichTextString() ?? "";
        LocalizationUtil.SetText(m_rewardText, "RewardDescription", $"\n{reward}");
        RewardButton.SetCost(reward, showParent: true);
    }

    private void Forget()
    {
        if (m_mission is { } mission)
            mission.OnMissionUpdated -= UpdateDynamicUI;
    }

    private void OnButtonPressed()
    {
        // The reward starts from the button's position on screen.
        m_mission?.ClaimReward(UtilUI.GetUIGameCamerasOffset(RewardButton.Rect));
        UpdateDynamicUI();
        // Comes last because MissionList reacts by sorting the row according to IsClaimed.
        Claimed?.Invoke();
    }
}
