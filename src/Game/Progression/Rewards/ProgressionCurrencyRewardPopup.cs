/*
 * Shows a currency reward, offers to double it, and claims it on the way out. OpenScreen stores
 * the reward and RefreshScreen draws it. Doubling is requested from ProgressionRewardManager,
 * which answers through OnEarningsDoubled; the popup reads Track.EarningsDoubled each time and
 * keeps no copy of that state. The claim button and the back button both end in Claim, which
 * claims the reward, announces the change and closes the popup.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>Pays a currency of the reward track, twice the amount for a cat break or a ticket.</summary>
public sealed class ProgressionCurrencyRewardPopup : NestedPopup
{
    private const string c_limitBreakConfirmAudio = "rewards/level-up-large";
    private const string c_premiumConfirmAudio = "rewards/gem";
    private const float c_countSeconds = 0.5f;

    private Image m_currencyIcon = null!;
    private Image[] m_more = [];
    private Image m_sticker = null!;
    private GameText m_currentValue = null!;
    private GameText m_currencyTipText = null!;
    private SceneObject m_doubledParent = null!;
    private RewardDefinition? m_reward;
    /// <summary>
    /// Chosen anew by ShowTip on each refresh, from the type of currency.
    /// </summary>
    private string m_currentConfirmAudio = "";

    public UberButton ClaimButton { get; private set; } = null!;

    public UberButton ClaimDoubleButton { get; private set; } = null!;

    private static ProgressionRewardManager Track => ProgressionRewardManager.Instance!;

    public static ProgressionCurrencyRewardPopup Create(SceneObject canvas)
    {
        // canClose is false because the way out leads through Claim. The panel is 920 wide, which
        // makes 460 the centre in Build.
        var (popup, panel) = CreateOnPanel<ProgressionCurrencyRewardPopup>(canvas, 80, 470, 920, 930, "ProgressionRewardScreenHeader", canClose: false);
        popup.Build(panel);
        return popup;
    }

    public void OpenScreen(RewardDefinition reward)
    {
        // The reward must be set before opening, since RefreshScreen returns early without one.
        // The sound follows after opening, because ShowTip picks it during the refresh.
        m_reward = reward;
        OpenScreen();
        AudioManager.PlayOneShot(m_currentConfirmAudio);
        AudioManager.PlaySting(Stings.Prize);
    }

    /// <summary>Leaving claims the reward.</summary>
    public override bool BackButtonPressed()
    {
        Claim();
        return true;
    }

    protected override void AddEvents()
    {
        ClaimButton.OnButtonPressed += Claim;
        ClaimDoubleButton.OnButtonPressed += Track.StartRewardDoubler;
        Track.OnEarningsDoubled += OnEarningsDoubled;
        App.GameEventManager.OnRewardedAdAvailabilityChanged += OnRewardedAdAvailabilityChanged;
    }

    protected override void RemoveEvents()
    {
        ClaimButton.OnButtonPressed -= Claim;
        App.GameEventManager.OnRewardedAdAvailabilityChanged -= OnRewardedAdAvailabilityChanged;
        // The whole game may be closing.
        if (ProgressionRewardManager.Instance is not { } track)
            return;
        ClaimDoubleButton.OnButtonPressed -= track.StartRewardDoubler;
        track.OnEarningsDoubled -= OnEarningsDoubled;
    }

    protected override void RefreshScreen()
    {
        if (m_reward is not { } reward)
            return;
        var type = reward.GetPrimaryTypeAllSoftTypesAsSoft();
        m_currencyIcon.Sprite = UICurrencyValue.GetSprite(type, m_currencyIcon.Rect.Size.X);
        foreach (var image in m_more)
        {
            image.Sprite = UICurrencyValue.GetSprite(type, image.Rect.Size.X);
            // The two smaller icons give way to the sticker.
            image.Object.SetActive(!reward.IsStickerReward);
        }
        m_currentValue.Colour = ColourManager.GetCurrencyTextColour(type);
        ShowAmount(Track.EarningsDoubled ? 2 : 1);
        ShowTip(reward, type);
        ShowSticker(reward);

        var isDoubled = Track.EarningsDoubled;
        m_doubledParent.SetActive(isDoubled);
        // The offer goes away once it is taken and during a tutorial sequence; the claim button is
        // then the highlighted one.
        var canDouble = !isDoubled && !TutorialManager.IsInSequence;
        ClaimDoubleButton.Object.SetActive(canDouble);
        ClaimButton.SetButtonState(canDouble ? ButtonState.Standard : ButtonState.CTA);
        // Alone, the button is centred: (920 - 408) / 2 = 256. Beside the other it runs from 40 to
        // 448, which leaves 24 before ClaimDoubleButton at 472.
        ClaimButton.Rect.PlaceFromTop(canDouble ? 40 : 256, 746, 408, 132);
        if (!canDouble)
            return;
        // Stands after the return, so that an impression is sent only when the offer is shown.
        ProgressionRewardManager.Doubler.Send(CountType.Impression);
        ClaimDoubleButton.SetDynamicAdCost();
    }

    /// <summary>
    /// The factor lies between 1 and 2 while the amount counts up. Amounts are rounded down, so 1.5
    /// times 5 shows 7.
    /// </summary>
    private void ShowAmount(double times)
    {
        // Here first is the primary type without soft types merged, because the loop compares it
        // with the types in Rewards to leave out the reward that already opens the text.
        var (reward, first) = (m_reward!, m_reward!.GetPrimaryType());
        var text = Describe(reward.GetPrimaryTypeAllSoftTypesAsSoft(), reward.GetPrimaryCurrencyValue(realValue: true));
        foreach (var (type, amount) in reward.Rewards)
        {
            if (amount > 0 && type != first)
                text += "  " + Describe(type, amount);
        }
        m_currentValue.Text = text;

        string Describe(CurrencyType type, double amount) => RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
            type, UtilStringFormator.FormatClickerNumber(Math.Floor(times * amount), 0, 2, true));
    }

    private void ShowTip(RewardDefinition reward, CurrencyType type)
    {
        var tip = "";
        (m_currentConfirmAudio, tip) = type switch
        {
            CurrencyType.Premium => (c_premiumConfirmAudio, "CurrencyTipPremium"),
            CurrencyType.LevelCapCurrency => (c_limitBreakConfirmAudio, "CurrencyTipLimitBreak"),
            _ => ("", "")
        };
        // The name of a sticker or fan replaces the currency's tip, while the sound still follows
        // the currency; if a reward is both, the sticker wins. With neither tip nor name, the text
        // is hidden.
        var name = reward switch
        {
            { IsStickerReward: true } => reward.StickerID,
            { IsFanReward: true } => reward.FanID,
            _ => null
        };
        if (name is not null)
            tip = LocalizationUtil.GetNameLocalizationID(name);
        m_currencyTipText.Object.SetActive(tip.Length > 0);
        if (tip.Length > 0)
            LocalizationUtil.SetText(m_currencyTipText, tip);
    }

    private void ShowSticker(RewardDefinition reward)
    {
        m_sticker.Object.SetActive(reward.IsStickerReward);
        if (reward.IsStickerReward)
            m_sticker.Sprite = Kit.SpriteFor($"stickers/{reward.StickerID}", m_sticker.Rect.Size.X, m_sticker.Rect.Size.Y);
    }

    private void OnEarningsDoubled()
    {
        RefreshScreen();
        // RefreshScreen has already written the doubled amount; the motion writes over it and
        // counts from one to two times, so 50 passes 75 and ends at 100.
        Stage.Motions.Play(m_currentValue, c_countSeconds, way => ShowAmount(1 + way));
        AudioManager.PlayOneShot("rewards/milestone");
    }

    private void OnRewardedAdAvailabilityChanged(bool isAvailable) => RefreshScreen();

    private void Claim()
    {
        // A quick second press must not claim the next reward.
        if (!IsOpen())
            return;
        // Only the reward is handed over, not the factor shown. The event after it marks the map
        // stale, and closing uncovers the map, so MapScreen redraws after the claim.
        Track.ClainNextCurrencyReward(m_reward!);
        App.UIEventManager.WorldProgressionUIRefresh();
        CloseScreen();
    }

    private void Build(SceneObject panel)
    {
        Kit.Rays(panel, 460, 282, 640);
        Kit.Glow(panel, 160, -18, 600, 600);
        // The drawings named here only fill the icons until RefreshScreen sets those of the
        // reward.
        m_currencyIcon = Kit.Icon(panel, 460, 282, 330, "currency_Premium");
        m_more = [Kit.Icon(panel, 284, 388, 150, "currency_Premium"), Kit.Icon(panel, 636, 388, 150, "currency_Premium")];
        m_sticker = Kit.Picture(panel, 550, 260, 180, 180, "stickers/snow_sticker");
        m_sticker.Transform.LocalRotation = -8;
        m_doubledParent = Kit.Icon(panel, 700, 500, 130, "icon_star").Object;
        Kit.Label(m_doubledParent, 0, 8, 130, 114, TextLook.White(44, KitColours.OnHeader)).Text = "x2";
        m_currentValue = Kit.CentredLine(panel, 460, 594, 800, TextLook.Bold(92));
        // The amounts carry currency icons inside the text, so this label needs a set of images to
        // draw them from.
        m_currentValue.ImageSet = TextIcons.Create(panel.Stage.Art, detail: 1);
        m_currencyTipText = Kit.CentredLine(panel, 460, 662, 800, TextLook.Reading(TextLook.Body).Soft);
        ClaimButton = Kit.Button(panel, 40, 746, 408, 132, "Claim", ButtonState.CTA);
        Kit.Teach(ClaimButton, "MapRewardClaim");
        ClaimDoubleButton = Kit.Button(panel, 472, 746, 408, 132, "DoubleIt", ButtonState.CTA);
    }
}
