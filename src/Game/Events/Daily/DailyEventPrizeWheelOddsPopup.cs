/*
 * Shows the odds of the daily wheel as a grid of cards, one for each place on the wheel. Create
 * builds the panel, the cat and the empty rows once; RefreshPopupUI then fills the rows from the
 * current day's prizes, and runs again when the language changes. Each place counts as equally
 * likely, which matches how DailyEvent draws a prize, so a change to that draw must be made here
 * too.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Lists what lies on the wheel, and how likely it is.</summary>
public sealed class DailyEventPrizeWheelOddsPopup : NestedPopup
{
    private readonly List<Row> m_rewards = [];
    private CatVisualSetupUI m_cat = null!;

    public static DailyEventPrizeWheelOddsPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<DailyEventPrizeWheelOddsPopup>(canvas, 88, 620, 904, 816, "WheelOddsHeader");
        // Behind the panel, so that the cat looks over its edge.
        popup.m_cat = ScreenCats.Seat(popup.Parent!, 540, 748, 440 * ScreenCats.WidthOfHeight);
        popup.m_cat.Object.SiblingIndex = 1;
        popup.SubHeaderText = Kit.CentredLine(panel, 452, 112, 820, TextLook.Reading(34).Soft);
        // Two columns, filled from left to right: i = 3 gives x = 460 and y = 358. RefreshPopupUI
        // indexes these rows by prize, so there must be at least as many segments as prizes.
        for (var i = 0; i < WheelSpinner.SegmentCount; i++)
            popup.m_rewards.Add(new Row(panel, 40 + 420 * (i % 2), 146 + 212 * (i / 2)));
        return popup;
    }

    protected override void AddEvents() => LocalisationManager.OnLanguageChangedEvent += RefreshPopupUI;

    protected override void RemoveEvents() => LocalisationManager.OnLanguageChangedEvent -= RefreshPopupUI;

    protected override void RefreshPopupUI()
    {
        SetHeader("WheelOddsHeader");
        SetSubHeader("WheelOddsDesc");
        m_cat.ShowDressed(null);
        if (LimitedTimeEventsManager.Instance!.CurrentDailyEvent?.DailySpinRewardIDs is not { } prizes)
            return;
        for (var i = 0; i < prizes.Count; i++)
        {
            // A prize that lies on the wheel twice gets two rows of 1/6 each, not one of 1/3. An
            // ID without a definition leaves its row as it was.
            if (App.DefinitionManager.GetRewardByID(prizes[i]) is { } prize)
                m_rewards[i].SetValues(prize, 1f / prizes.Count);
        }
    }

    private sealed class Row
    {
        private const float c_iconSize = 126;

        private readonly Image m_icon;
        private readonly GameText m_rewardValue;
        private readonly GameText m_oddsText;

        public Row(SceneObject panel, float x, float y)
        {
            var card = Kit.Card(panel, x, y, 404, 196);
            var plate = Kit.Piece(card, 14, 14, 150, 160, "card_window").Object;
            m_icon = Kit.Area(plate, 12, 17, c_iconSize, c_iconSize, "Icon").Add<Image>();
            (m_icon.PreservesAspect, m_icon.IsRaycastTarget) = (true, false);
            m_rewardValue = Kit.Line(card, 182, 92, 210, TextLook.Bold(48));
            m_oddsText = Kit.Line(card, 182, 142, 210, TextLook.Reading(30).Soft);
        }

        public void SetValues(RewardDefinition reward, float odds)
        {
            var type = reward.GetPrimaryType();
            m_icon.Sprite = UICurrencyValue.GetSprite(type, c_iconSize);
            m_rewardValue.Text = reward.PrimaryRewardAsRichTextString();
            m_rewardValue.Colour = ColourManager.GetCurrencyTextColour(type);
            LocalizationUtil.SetText(m_oddsText, "GachaOdds", UtilStringFormator.FormatPerentage(odds, showDecimal: true));
        }
    }
}
