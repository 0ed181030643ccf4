using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Progress to the next reward for friends, with a button that claims it or adds a friend.</summary>
internal sealed class NextTreatRow : SocialRow
{
    private const float c_picture = 92;

    private SceneObject m_way = null!;
    private Image m_picture = null!;
    private GameText m_prize = null!;
    private GameText m_goal = null!;
    private GameText m_count = null!;
    private ImageSlicedFilled m_bar = null!;
    private UberButton m_button = null!;

    public override void Refresh()
    {
        var friends = SocialManager.Instance;
        var next = friends.Rewards.Next;
        m_way.SetActive(next is not null);
        if (next is var (goal, reward))
        {
            var type = reward.GetPrimaryType();
            m_picture.Sprite = UICurrencyValue.GetSprite(type, c_picture);
            m_prize.Colour = ColourManager.GetCurrencyTextColour(type);
            m_prize.Text = UtilStringFormator.FormatClickerNumber(reward.GetPrimaryCurrencyValue(realValue: true));
            LocalizationUtil.SetText(m_goal, "AddFriendReward", goal);
            m_count.Text = UtilStringFormator.ValueDivider(Math.Min(friends.FriendIDs.Count, goal), goal, withSpaces: true);
            m_bar.FillAmount = Math.Min(1, friends.FriendIDs.Count / (float)goal);
        }
        var canTake = friends.Rewards.CanTake;
        m_button.SetText(canTake ? "Claim" : "AddPlayer");
        m_button.SetButtonState(ButtonState.CTA);
        m_button.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, canTake);
    }

    protected override void Build()
    {
        m_way = Kit.Fill(Body, "Way");
        m_picture = Kit.Icon(m_way, 66, 58, c_picture, "currency_Premium");
        m_prize = Kit.Label(m_way, 114, 8, 112, 100, TextLook.Bold(42), alignment: Alignment.MiddleLeft);
        m_goal = Kit.Line(m_way, 230, 48, 520, TextLook.Bold(31));
        m_bar = Kit.ProgressBar(m_way, 230, 62, 520, 46, "progress_fill_gold");
        m_count = Kit.Label(m_bar.Object.Parent!, 0, 0, 520, 46, TextLook.White(31, KitColours.OnBar));
        m_button = Kit.Button(Body, 776, 10, 226, 100, "AddPlayer", ButtonState.CTA);
        m_button.PrimaryText!.MaxSize = 36;
        Kit.Badges(m_button);
    }

    protected override void OnEnable() => m_button.OnButtonPressed += Press;

    protected override void OnDisable() => m_button.OnButtonPressed -= Press;

    private void Press()
    {
        if (SocialManager.Instance.Rewards.CanTake)
            Screen.TakeTreat();
        else
            Screen.AddFriendPopup.OpenScreen();
    }
}
