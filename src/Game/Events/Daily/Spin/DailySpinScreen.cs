/*
 * Runs one spin of the daily wheel, from the sold spin to the paid prize. RefreshScreen takes the
 * day that sold the spin and its prize; Spin then waits for SpinSequence to turn the wheel and
 * pay, and shows the buttons. The prize was drawn before the screen opened, so the wheel only acts
 * it out, and CloseScreen claims whatever is still pending. Doubling goes through RewardedBreak,
 * which is given ApplyDoubledRewards; the copy is a pending reward of its own, claimed on closing.
 */
using System.Collections;
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Turns the prize wheel for a spin that was bought, pays its prize, and offers to double some prizes for a cat break.</summary>
public sealed class DailySpinScreen : ScreenBase
{
    private const string c_placement = "DailySpinDoublePlacement";
    private const string c_sink = "daily_missions_doubled";
    private const string c_stampSFX = "rewards/milestone";
    private const float c_stillSeconds = 0.4f;
    private const float c_popSeconds = 0.2f;
    private const float c_stampSeconds = 0.25f;

    private static readonly CTAOffer s_doubler = new("spin", "double_earnings", "daily_missions");

    private PrizeIcons? m_icons;
    private DailyEvent? m_day;
    /// <summary>
    /// Kept apart from the day, whose NextReward draws a fresh prize once this one is claimed.
    /// </summary>
    private RewardDefinition? m_reward;
    /// <summary>
    /// Set while a doubled copy waits to be claimed; it also stops a second doubling.
    /// </summary>
    private RewardDefinition? m_doubleReward;
    /// <summary>
    /// Starts as true, so that Back doesn't close the screen before the spin is over.
    /// </summary>
    private bool m_isSpinning = true;

    public UberButton ClaimButton { get; set; } = null!;

    public UberButton ClaimDoubleButton { get; set; } = null!;

    public WheelSpinner Wheel { get; set; } = null!;

    public SceneObject RewardBacking { get; set; } = null!;

    public GameText RewardText { get; set; } = null!;

    /// <summary>The mark that the prize is doubled.</summary>
    public SceneObject DoubledParent { get; set; } = null!;

    public ParticleSystem Confetti { get; set; } = null!;

    /// <summary>The text shown while the wheel turns.</summary>
    public GameText Line { get; set; } = null!;

    public CatVisualSetupUI Host { get; set; } = null!;

    /// <summary>The paws of <see cref="Host"/> on the wheel, hidden while it turns.</summary>
    public List<SceneObject> Paws { get; } = [];

    public List<CatVisualSetupUI> Friends { get; } = [];

    public override bool BackButtonPressed()
    {
        Log.Info(LogID.GAME_CORE, "Back Button {0}", SceneName);
        if (!m_isSpinning)
            CloseScreen();
        return true;
    }

    /// <summary>
    /// Closes even while the wheel turns; CloseScreen still pays the prize.
    /// </summary>
    public override void MakeWay() => CloseScreen();

    /// <summary>However the screen is closed, the player gets the prize.</summary>
    public override void CloseScreen()
    {
        // Does nothing if SpinSequence has paid already, because DailyEvent clears IsSpinSold at
        // the first claim.
        m_day?.ClaimDailySpinReward();
        if (m_doubleReward is { } copy)
            ProfileManager.Instance!.Wallet.ClaimPendingReward(copy, instant: false);
        m_doubleReward = null;
        base.CloseScreen();
    }

    protected override void AddEvents()
    {
        ClaimButton.OnButtonPressed += CloseScreen;
        ClaimDoubleButton.OnButtonPressed += OnClaimDoubleButtonPressed;
    }

    protected override void RemoveEvents()
    {
        ClaimButton.OnButtonPressed -= CloseScreen;
        ClaimDoubleButton.OnButtonPressed -= OnClaimDoubleButtonPressed;
    }

    protected override void RefreshScreen()
    {
        DoubledParent.SetActive(false);
        RewardBacking.SetActive(false);
        ClaimButton.Object.SetActive(false);
        ClaimDoubleButton.Object.SetActive(false);
        // Not the current day's event: midnight may have passed since the spin was bought.
        m_day = LimitedTimeEventsManager.Instance!.DailyEventsManager.SpinningEvent;
        m_reward = m_day?.NextReward;
        m_icons ??= new PrizeIcons(Wheel);
        m_icons.Show(m_day);
        StartSequence(Spin());
    }

    private static (string Sound, bool CanDouble) Celebration(CurrencyType type) => type switch
    {
        CurrencyType.Soft or CurrencyType.SoftSubNodeValue => ("rewards/coin-sweep", false),
        CurrencyType.Premium => ("rewards/gem", true),
        CurrencyType.Prestige => ("rewards/donut", true),
        _ => ("", false),
    };

    private IEnumerator Spin()
    {
        if (m_day is { } day && m_reward is { } reward)
        {
            yield return StartSequence(SpinSequence(day, reward));
            // Also after an exception in the sequence above, or the player couldn't leave the screen.
            m_isSpinning = false;
            ShowButtons(Celebration(reward.GetPrimaryType()).CanDouble);
        }
        else
        {
            // Without a sold spin, or with a prize that has no definition, there is nothing to
            // turn for, so the screen closes at once.
            m_isSpinning = false;
            CloseScreen();
        }
    }

    private IEnumerator SpinSequence(DailyEvent day, RewardDefinition reward)
    {
        LocalizationUtil.SetText(Line, "DailySpinReady");
        yield return Wait.Seconds(c_stillSeconds);
        LocalizationUtil.SetText(Line, "DailySpinRunning");
        HoldWheel(false);
        // NextRewardIndex counts from 0 and the wheel is given one more, so index 3 becomes 4. It
        // must be read before the claim below, after which the day forgets the prize. A prize that
        // lies on the wheel twice is found at its first place.
        yield return Wheel.Spin(day.NextRewardIndex + 1, playEnterAnimation: true);

        HoldWheel(true);
        Wheel.PointOutResult();
        Line.Object.SetActive(false);
        Cheer();
        // Paid as soon as the wheel has stopped, not when the button is pressed. From here on only
        // the local reward is used, since the day no longer holds it.
        day.ClaimDailySpinReward();
        var type = reward.GetPrimaryType();
        RewardText.Text = reward.PrimaryRewardAsRichTextString();
        RewardText.Colour = ColourManager.GetCurrencyTextColour(type);
        RewardBacking.SetActive(true);
        // OutBack runs past 1 before it settles and float.Lerp doesn't clamp, so the plate grows
        // from 0.4 to a little over full size, then back to 1.
        Stage.Motions.Play(
            RewardBacking, c_popSeconds, way => RewardBacking.Transform.ScaleTo(float.Lerp(0.4f, 1, way)), Easing.OutBack);
        var sound = Celebration(type).Sound;
        Log.Info(LogID.GAME_CORE, "rewardSFX: {0}", sound);
        if (sound.Length > 0)
            AudioManager.PlayOneShot(sound);
        yield return Wait.Seconds(1);
    }

    private void HoldWheel(bool holds)
    {
        foreach (var paw in Paws)
            paw.SetActive(holds);
    }

    private void Cheer()
    {
        Confetti.Object.SetActive(true);
        Enjoy(Host, CatClips.Laugh);
        foreach (var friend in Friends)
            Enjoy(friend, CatClips.Joy);

        static void Enjoy(CatVisualSetupUI cat, string clip)
        {
            var player = cat.Get<ClipPlayer>()!;
            player.RestClip = clip;
            player.CrossFade(clip, 0.1f);
        }
    }

    /// <summary>
    /// Also called with false after doubling, to take the offer away and centre the remaining
    /// button: 300 + 480 / 2 = 540.
    /// </summary>
    private void ShowButtons(bool canDouble)
    {
        ClaimButton.Object.SetActive(true);
        ClaimDoubleButton.Object.SetActive(canDouble);
        if (canDouble)
        {
            ClaimButton.Rect.PlaceFromTop(84, 1600, 440, 150);
            ClaimDoubleButton.SetDynamicAdCost();
            s_doubler.Send(CountType.Impression);
            return;
        }

        ClaimButton.Rect.PlaceFromTop(300, 1600, 480, 150);
        ClaimButton.SetButtonState(ButtonState.CTA);
    }

    private void OnClaimDoubleButtonPressed()
    {
        if (m_doubleReward is null)
            RewardedBreak.Offer(c_placement, c_sink, s_doubler, ApplyDoubledRewards, notesEveryPress: true);
    }

    private void ApplyDoubledRewards()
    {
        // Runs as a callback, some time after the press, so the state is checked again: a prize
        // with a waiting copy isn't doubled twice.
        if (m_reward is not { } reward || m_doubleReward is not null)
            return;
        // The copy gets its own ID, so that it isn't mistaken for the prize that was already paid.
        m_doubleReward = RewardDefinition.DuplicateWithNewID(reward, $"{reward.ID}_doubled");
        // From now on it is the player's, even if the game ends before the button is pressed.
        ProfileManager.Instance!.Wallet.AddPendingReward(m_doubleReward);
        ProfileManager.SaveProfile(instant: true);

        ShowButtons(canDouble: false);
        var type = reward.GetPrimaryType();
        var single = reward.GetPrimaryCurrencyValue(realValue: true);
        var both = single + m_doubleReward.GetPrimaryCurrencyValue(realValue: true);
        // Counts up from the single to the doubled value, rounded down at each step: from 5 to 10,
        // halfway shows 7 and the end shows 10.
        Stage.Motions.Play(RewardText, c_stampSeconds, way => RewardText.Text =
            RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
                type, UtilStringFormator.FormatClickerNumber(Math.Floor(single + (both - single) * way))));
        DoubledParent.SetActive(true);
        // Shrinks from twice its size to 1, so that the stamp seems to land on the plate.
        Stage.Motions.Play(
            DoubledParent, c_stampSeconds, way => DoubledParent.Transform.LocalScale = new Vector2(2 - way), Easing.InQuad);
        AudioManager.PlayOneShot(c_stampSFX);
    }
}
