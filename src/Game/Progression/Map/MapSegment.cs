/*
 * Draws one place of the map as four states in the same spot, of which Show leaves one visible.
 * MapScreen calls Create, then Initialize, then UpdateSegment on each map update. UpdateSegment
 * picks the state by comparing the place's threshold with the next unclaimed one and with the
 * player's progress. Only the prize state has a button, and its press goes back to MapScreen with
 * the reward.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>A place on the map with its reward: claimed, ready, guarded by the next rival, or still far.</summary>
public sealed class MapSegment : Component
{
    /// <summary>Shown for a reward without currency: a piece to choose.</summary>
    private const string c_gift = "world/gift";

    private const float c_prizeHeight = 84;
    private const float c_bob = 8;

    /// <summary>
    /// Compared directly with WorldProgression, so it is counted in finished districts.
    /// </summary>
    private double m_threshold;
    private MapScreen m_mapSceneScreen = null!;
    private RewardDefinition m_reward = null!;
    private SceneObject m_futureState = null!;
    private SceneObject m_claimedState = null!;
    private SceneObject m_prizeState = null!;
    private SceneObject m_bossState = null!;
    private Image m_futureReward = null!;
    private Image m_prizeReward = null!;
    private CatVisualSetupUI m_bossCat = null!;
    private GameText m_bossThreshold = null!;
    /// <summary>
    /// Grows only while the prize is shown, and drives its bobbing.
    /// </summary>
    private float m_time;

    public UberButton PrizeButton { get; private set; } = null!;

    public double Threshold => m_threshold;

    /// <summary>What the player sees: "Future", "Boss", "Prize" or "Claimed".</summary>
    public string Look => new[] { m_futureState, m_bossState, m_prizeState, m_claimedState }.First(state => state.ActiveSelf).Name;

    /// <summary>The trophies won and needed, as written below the rival.</summary>
    public string Progress => m_bossThreshold.Text;

    private CurrencyType RewardCurrencyType => m_reward.GetPrimaryTypeAllSoftTypesAsSoft();

    /// <summary>A place centred on its plate.</summary>
    public static MapSegment Create(SceneObject parent, float centreX, float centreY)
    {
        var area = Kit.Area(parent, centreX, centreY, 0, 0, "Place");
        // Kept asleep until Initialize, because OnEnable needs the PrizeButton that Build makes.
        area.SetActive(false);
        var segment = area.Add<MapSegment>();
        segment.Build(area);
        return segment;
    }

    public void Initialize(double threshold, MapScreen mapSceneScreen, RewardDefinition reward)
    {
        (m_threshold, m_mapSceneScreen, m_reward) = (threshold, mapSceneScreen, reward);
        Object.SetActive(true);
    }

    public void UpdateSegment(ProgressionData progressionData, double nextThreshold)
    {
        // With the next threshold at 20, a place at 10 is claimed and one at 30 is future. The
        // place at 20 shows the prize once WorldProgression reaches 20, and the rival while it is
        // still 15.
        if (m_threshold < nextThreshold)
            SetClaimedState();
        else if (m_threshold > nextThreshold)
            SetFutureState();
        else if (progressionData.WorldProgression >= m_threshold)
            SetCompletedState();
        else
            SetBossState(progressionData, nextThreshold);
    }

    public void SetCompletedState()
    {
        Show(m_prizeState);
        ShowReward(m_prizeReward);
    }

    public void SetBossState(ProgressionData progressionData, double nextThreshold)
    {
        Show(m_bossState);
        // Without a manager or a style the cat is left as it was; the progress below is written
        // either way.
        if (ProgressionThemeManager.Instance?.AdversaryStyle is { } rival)
            m_bossCat.ShowCharacter(rival);
        m_bossThreshold.Text = RichTextIconFormatter.FormatTrophyIcon(
            " " + UtilStringFormator.ValueDivider(progressionData.WorldProgression, nextThreshold, true));
    }

    public void SetClaimedState() => Show(m_claimedState);

    public void SetFutureState()
    {
        Show(m_futureState);
        ShowReward(m_futureReward);
    }

    protected override void OnEnable() => PrizeButton.OnButtonPressed += OnButtonPressed;

    protected override void OnDisable() => PrizeButton.OnButtonPressed -= OnButtonPressed;

    protected override void OnUpdate()
    {
        if (!m_prizeState.ActiveSelf)
            return;
        m_time += Stage.Time.Delta;
        // Swings between 76 and 92 above the centre, once in about 1.85 seconds (2 pi / 3.4).
        // Build places the icon at -c_prizeHeight for the same spot, since Kit measures y
        // downwards and the anchored position upwards.
        m_prizeReward.Rect.AnchoredPosition = new Vector2(0, c_prizeHeight + c_bob * MathF.Sin(m_time * 3.4f));
    }

    /// <summary>Ignores presses on a page that is being turned away, since its reward was already claimed.</summary>
    private void OnButtonPressed()
    {
        if (m_threshold == ProgressionRewardManager.Instance!.GetCurrentUnclaimedRewardThreshold())
            m_mapSceneScreen.OnRewardButtonPressed(m_reward);
    }

    private void Show(SceneObject state)
    {
        // One state stays active, which Look relies on when it takes the first active one. The
        // badge on the button follows the prize state.
        foreach (var other in (ReadOnlySpan<SceneObject>)[m_futureState, m_claimedState, m_prizeState, m_bossState])
            other.SetActive(other == state);
        PrizeButton.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, state == m_prizeState);
    }

    private void ShowReward(Image picture)
    {
        // The sprite is fetched at the width of the icon, 132 in the future state and 198 in the
        // prize state. CurrencyType.Count means that there is no currency to picture, so the gift
        // is shown.
        var size = picture.Rect.Size.X;
        picture.Sprite = RewardCurrencyType == CurrencyType.Count
            ? Kit.SpriteFor(c_gift, size, size)
            : UICurrencyValue.GetSprite(RewardCurrencyType, size);
    }

    private void Build(SceneObject place)
    {
        // The place has no size, so coordinates run from its centre: negative x is left and
        // negative y is up. Look returns the object names given here, so renaming one changes its
        // result.
        m_futureState = Kit.Area(place, 0, 0, 0, 0, "Future");
        Plate(m_futureState, "map_plate_future", 244, 104);
        // This drawing only holds the spot until ShowReward puts in the picture of the reward.
        m_futureReward = Kit.Icon(m_futureState, 0, -62, 132, "gift_big");
        Kit.Icon(m_futureState, 93, -3, 62, "icon_lock");

        m_claimedState = Kit.Area(place, 0, 0, 0, 0, "Claimed");
        Plate(m_claimedState, "map_plate_claimed", 224, 100);
        Kit.Icon(m_claimedState, 0, -38, 128, "icon_check");

        m_bossState = Kit.Area(place, 0, 0, 0, 0, "Boss");
        Plate(m_bossState, "map_plate_rival", 288, 120);
        m_bossCat = ScreenCats.Seat(m_bossState, 0, 4, 290 * ScreenCats.WidthOfHeight);
        m_bossCat.Get<CatDrawing>()!.DrawsAhead = true;
        var pill = Kit.Piece(m_bossState, -143, 22, 286, 76, "counter").Object;
        m_bossThreshold = Kit.Label(pill, 14, 0, 258, 74, TextLook.Bold(42));

        m_prizeState = Kit.Area(place, 0, 0, 0, 0, "Prize");
        // The corner plus half the size gives (0, -70), the same centre as the rays.
        Kit.Glow(m_prizeState, -180, -250, 360, 360, ColourManager.GetYellows(1));
        Kit.Rays(m_prizeState, 0, -70, 460, ColourManager.GetYellows(1));
        Plate(m_prizeState, "map_plate_prize", 288, 120);
        m_prizeReward = Kit.Icon(m_prizeState, 0, -c_prizeHeight, 198, "gift_big");
        PrizeButton = Kit.Button(m_prizeState, -150, 16, 300, 104, "Claim", ButtonState.CTA);
        Kit.Teach(PrizeButton, "MapPrize");
        PrizeButton.PrimaryText!.MaxSize = 46;
        Kit.Badges(PrizeButton);
    }

    /// <summary>
    /// Kit.Picture takes the upper left corner, so half the size is subtracted: a plate of 288 by
    /// 120 starts at (-144, -60).
    /// </summary>
    private static void Plate(SceneObject state, string drawing, float width, float height) =>
        Kit.Picture(state, -width / 2, -height / 2, width, height, $"ui/{drawing}");
}
