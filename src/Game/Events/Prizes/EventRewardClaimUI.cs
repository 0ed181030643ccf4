/*
 * Shows the next unclaimed step of a party's prizes and pays it out on a press.
 * UpdateInEventRewardUI looks the step up, keeps it in m_offered and lays out the buttons, or
 * hides the panel if there is none. Claiming pays the step and raises OnClaimed; doubling goes
 * through a cat break first, marks the step as doubled and leaves it to be claimed. The panel
 * doesn't move on by itself: a listener of OnClaimed has to call UpdateInEventRewardUI again.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Hands out the currencies won at a party, step by step, and offers to double them for a cat break.</summary>
public sealed class EventRewardClaimUI : Component
{
    private const float c_slide = 60;
    private const float c_slideSeconds = 0.18f;

    private static readonly CTAOffer s_doubler = new("event_earnings", "double_earnings", "event_reward");

    /// <summary>
    /// The step that the buttons act on; null if there is nothing to fetch or it was just claimed.
    /// </summary>
    private EventPrizes? m_offered;
    private GameText m_rewardText = null!;
    private UberButton m_claimRewardButton = null!;
    private UberButton m_claimDoubleButton = null!;
    private SceneObject m_doubledParent = null!;

    /// <summary>Raised when something was handed out.</summary>
    public event Action? OnClaimed;

    /// <summary>Whether something waits for the player.</summary>
    public bool HasOffer => m_offered is not null;

    private static ClickerProfileEvents Record => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;

    public static EventRewardClaimUI Create(SceneObject parent, float x, float y)
    {
        var card = PartyLook.Card(parent, x, y, 1016, 156, Colour.Html("#FFE79A"), ColourManager.GetYellows(3), Colour.Html("#FFC94A"));
        var panel = card.Add<EventRewardClaimUI>();
        Kit.Line(card, 40, 50, 400, TextLook.Reading(32), "EventRewardReady");
        panel.m_rewardText = Kit.Line(card, 40, 114, 410, TextLook.Bold(54));
        panel.m_claimRewardButton = Kit.Button(card, 466, 16, 258, 120, "Claim", ButtonState.CTA);
        panel.m_claimDoubleButton = Kit.Button(card, 738, 16, 262, 120, "DoubleIt");
        panel.m_doubledParent = Kit.Icon(card, 618, 78, 128, "icon_multiplier").Object;
        return panel;
    }

    /// <summary>Shows the next step with something to fetch, or hides.</summary>
    public void UpdateInEventRewardUI(LimitedTimeEventDefinition definition, double trophies)
    {
        // Assigned before SetActive, because OnEnable reads m_offered to note the offer.
        var next = m_offered = Record.HasClaimedEventRewards ? null : EventPrizes.FindNext(definition, Record.EventProgression, trophies);
        // Read before SetActive. A panel that is already showing gets no OnEnable, so NoteOffer is
        // called below; one that appears now is noted by OnEnable, and neither is counted twice.
        var isRefreshed = Object.ActiveInHierarchy;
        Object.SetActive(next is not null);
        BottomBarNotificationManager.Instance?.ToggleEventRewardExlimation(next is not null);
        if (next is null)
            return;
        var isDoubled = next.IsDoubled;
        if (isRefreshed)
            NoteOffer();
        ShowRewards(next, isDoubled);
        m_claimRewardButton.SetButtonState(ButtonState.CTA);
        // A step with just a bonus left can't be doubled from here, nor can one that is doubled
        // already.
        m_claimDoubleButton.Object.SetActive(next.Main is not null && !isDoubled);
        if (next.Main is not null && !isDoubled)
            m_claimDoubleButton.SetDynamicAdCost(ButtonState.Standard);
        m_doubledParent.SetActive(isDoubled);
        // Once doubled, the claim button takes over the other button's place, up to the same right
        // edge: 716 + 284 = 738 + 262 = 1000. The multiplier icon uses the space that this frees.
        m_claimRewardButton.Rect.PlaceFromTop(isDoubled ? 716 : 466, 16, isDoubled ? 284 : 258, 120);
    }

    protected override void OnEnable()
    {
        m_claimRewardButton.OnButtonPressed += OnClaimRewardPressed;
        m_claimDoubleButton.OnButtonPressed += OnClaimDoubleButtonPressed;
        NoteOffer();
    }

    protected override void OnDisable()
    {
        m_claimRewardButton.OnButtonPressed -= OnClaimRewardPressed;
        m_claimDoubleButton.OnButtonPressed -= OnClaimDoubleButtonPressed;
    }

    private void NoteOffer()
    {
        // The same condition as for showing the double button, so an offer the player can't take
        // isn't counted.
        if (m_offered is { Main: not null, IsDoubled: false })
            s_doubler.Send(CountType.Impression);
    }

    /// <summary>
    /// Has to agree with EventPrizes.Claim, which pays each prize twice when doubled: a main prize
    /// of 500 and a bonus of 20 are shown as 1000 and 40.
    /// </summary>
    private void ShowRewards(EventPrizes prizes, bool isDoubled) => m_rewardText.Text = string.Join(" + ", prizes.All.Select(reward =>
        RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
            reward.GetPrimaryType(),
            UtilStringFormator.FormatClickerNumber(reward.GetPrimaryCurrencyValue(realValue: true) * (isDoubled ? 2 : 1)))));

    private void OnClaimRewardPressed()
    {
        if (m_offered is not { } prizes)
            return;
        prizes.Claim(Record.EventProgression, instant: false);
        // Makes a further press do nothing until a new step is offered. It is cleared before
        // OnClaimed because a listener may set the next one there.
        m_offered = null;
        OnClaimed?.Invoke();
        var (place, size) = (m_rewardText.Rect.AnchoredPosition, m_rewardText.Rect.Size);
        // A listener may have hidden the panel after the last step; then there is nothing to
        // slide.
        if (Object.ActiveInHierarchy)
        {
            // The text starts 60 to the right, at share 0, and reaches its place at share 1.
            Stage.Motions.Play(m_rewardText, c_slideSeconds,
                share => m_rewardText.Rect.AnchoredPosition = place with { X = place.X + c_slide * (1 - share) }, Easing.OutQuad);
        }
    }

    private void OnClaimDoubleButtonPressed()
    {
        if (m_offered is not { } prizes || prizes.IsDoubled)
            return;
        // The callback can run much later, and an update in between makes a new EventPrizes for
        // the same step. It therefore goes on if either the object or the step still matches, and
        // stops if nothing is offered any more.
        RewardedBreak.Offer("EventRewardsDoubledPlacement", "event_rewards_doubled", s_doubler, () =>
        {
            // The party may have ended during the cat break.
            if (!ReferenceEquals(prizes, m_offered) && prizes.Step != m_offered?.Step)
                return;
            prizes.Double();
            // Raised although nothing is paid yet, which gives listeners the chance to refresh the
            // panel; the player still has to press the claim button.
            OnClaimed?.Invoke();
        }, notesEveryPress: true);
    }
}
