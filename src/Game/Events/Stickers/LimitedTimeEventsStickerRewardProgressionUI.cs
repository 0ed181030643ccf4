/*
 * Lays out a card for the sticker that a party pays and fills it with the level reached so far.
 * Create builds the card, and InitializeWithEvent must follow to give it its sticker, texts and
 * header colour. The level comes from LimitedTimeEventStickerManager.GetEventSticker, and the
 * progress from the number of idle generators in the event save. While the component is enabled, a
 * press on the sticker goes on to StickerInfoPopup, if the owner has set one.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The sticker that a party will pay, at the level that the player has reached so far.</summary>
public sealed class LimitedTimeEventsStickerRewardProgressionUI : Component
{
    private StickerUI m_sticker = null!;
    private GameText m_headerText = null!;
    private GameText m_buffText = null!;
    /// <summary>
    /// Stays null when Create is told that the party is over, since that layout has no such line.
    /// </summary>
    private GameText? m_nextLevelText;

    /// <summary>Tells about the sticker; none where there is no such popup.</summary>
    public StickerInfoPopup? StickerInfoPopup { get; set; }

    /// <param name="isOver">After the party, nothing invites to improve the sticker.</param>
    public static LimitedTimeEventsStickerRewardProgressionUI Create(SceneObject parent, float x, float y, float height, bool isOver = false)
    {
        var card = PartyLook.Card(parent, x, y, 1016, height, Colour.Html("#F3E4FF"), Colour.Html("#E0B98F"));
        var panel = card.Add<LimitedTimeEventsStickerRewardProgressionUI>();
        panel.m_sticker = StickerUI.Create(card, 116, height / 2 - 4, 0.7f, 5);
        if (isOver)
        {
            panel.m_headerText = Kit.Line(card, 226, 84, 760, TextLook.Bold(38), "EventStickerHeader");
            panel.m_buffText = Kit.Line(card, 226, 136, 760, TextLook.Bold(34));
            return panel;
        }

        // The four lines step down from 46 by this gap: at 39 the last is at 163, and at 37 it is
        // at 157, which suits cards lower than 180.
        var gap = height < 180 ? 37 : 39;
        panel.m_headerText = Kit.Line(card, 226, 46, 760, TextLook.Bold(38), "EventStickerHeader");
        Kit.Line(card, 226, 46 + gap, 760, TextLook.Reading(28) with { Colour = PartyLook.Berry }, "StickerInfoDesc");
        panel.m_buffText = Kit.Line(card, 226, 46 + 2 * gap, 760, TextLook.Bold(34));
        panel.m_nextLevelText = Kit.Line(card, 226, 46 + 3 * gap, 760, TextLook.Reading(30) with { Colour = PartyLook.Violet });
        return panel;
    }

    /// <summary>Counts the hired cats in the save if that belongs to this party. Results force it, since their party is over.</summary>
    public void InitializeWithEvent(LimitedTimeEventDefinition definition, bool forceUseLastSavedEvent)
    {
        // A save from another party must not count here, so it is replaced by null, which gives 0
        // cats below.
        var save = forceUseLastSavedEvent || LimitedTimeEventsManager.Instance!.LastSavedEventIsCurrentEvent()
            ? ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents
            : null;
        var sticker = LimitedTimeEventStickerManager.GetEventSticker(definition, save);
        m_headerText.Colour = PartyLook.ColourOf(definition);
        m_buffText.Text = sticker.BuffDefinition is { } buff
            ? BuffDescriptionPopulator.GetBuffDescription(buff, m_buffText.Colour, sticker.BuffLevel)
            : "";
        if (sticker.IsMaxLevel)
        {
            LocalizationUtil.SetText(m_nextLevelText, "EventStickerNextStickerMax");
        }
        else
        {
            var cats = save?.EventClickerPlayerProfileGenerators.IdleGenerators.Count ?? 0;
            // Compares the cats with the threshold of the next level: at level 0 with 3 cats it
            // shows 3 against StickerThresholds[1]. The index is in range only because the top
            // level has been dealt with above.
            LocalizationUtil.SetText(m_nextLevelText, "EventStickerNextSticker",
                UtilStringFormator.ValueDivider(cats, definition.StickerThresholds[(int)sticker.Level + 1], withSpaces: true));
        }

        m_sticker.Show(sticker.ID, (int)sticker.Level);
    }

    /// <summary>
    /// Listening also makes the sticker pressable, as StickerUI turns its button off without a
    /// listener.
    /// </summary>
    protected override void OnEnable() => m_sticker.OnStickerPressed += OnStickerPressed;

    protected override void OnDisable() => m_sticker.OnStickerPressed -= OnStickerPressed;

    /// <summary>
    /// Passes the level on the card, not -1, so the popup marks the level reached at this party and
    /// not the one owned.
    /// </summary>
    private void OnStickerPressed(StickerUI sticker) => StickerInfoPopup?.PopulateUI(sticker.ID, sticker.Level);
}
