/*
 * Presents the prizes of an ended party and claims them. RefreshScreen asks the manager for a
 * party with rewards; if there is one, it fills the prizes, stickers and cats and counts the
 * trophies up, and if not, the screen closes itself. The claim button and the back button both end
 * in ClaimRewards, which claims at most once for each party found and then closes.
 */
using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>What the player has won at a party that has ended. Every way out claims the prizes.</summary>
public sealed class LimitedTimeEventResultsScreen : ScreenBase
{
    private const double c_countSeconds = 0.8;
    private const double c_secondsToButton = 0.5;

    /// <summary>
    /// The party whose prizes are still to be claimed; null when there is none or once they have
    /// been claimed.
    /// </summary>
    private LimitedTimeEventDefinition? m_lteDefinition;

    public LimitedTimeEventRewardProgressionUI LimitedTimeEventRewardProgressionResultsUI { get; set; } = null!;

    public LimitedTimeEventsStickerRewardProgressionUI LimitedTimeEventsStickerRewardProgressionUI { get; set; } = null!;

    /// <summary>Tells that the outfit can't be won elsewhere.</summary>
    public SceneObject LimitedEditionBadge { get; set; } = null!;

    public GameText TrophyResultText { get; set; } = null!;

    public UberButton ClaimButton { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public List<CatVisualSetupUI> Friends { get; } = [];

    public List<Image> Charms { get; } = [];

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    public override bool BackButtonPressed()
    {
        ClaimRewards();
        // Reports the press as handled, since ClaimRewards closes the screen itself.
        return true;
    }

    protected override void AddEvents() => ClaimButton.OnButtonPressed += ClaimRewards;

    protected override void RemoveEvents() => ClaimButton.OnButtonPressed -= ClaimRewards;

    protected override void RefreshScreen()
    {
        m_lteDefinition = Events.CheckForEventRewards(false);
        if (m_lteDefinition is not { } definition)
        {
            Log.Info(LogID.GAME_CORE, "Null eventDefinition");
            // Closing waits in a sequence, because this refresh can run before the scene counts as
            // loaded.
            StartSequence(LeaveWhenLoaded());
            return;
        }

        SetHeader("EventRewardProgressionHeader");
        HeaderText!.Colour = PartyLook.ColourOf(definition);
        if (PartyLook.ThemeOf(definition) is { } theme)
            PartyValance.ShowCharms(theme, Charms);
        // Uses the progress saved in the profile, as the stickers below use the last saved event:
        // the party is no longer the current one.
        var progress = ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.EventProgression;
        LimitedTimeEventRewardProgressionResultsUI.Initialize(definition);
        LimitedTimeEventRewardProgressionResultsUI.UpdateProgressionWithWorldProgression(progress.WorldProgression, progress);
        LimitedTimeEventsStickerRewardProgressionUI.InitializeWithEvent(definition, forceUseLastSavedEvent: true);
        LimitedEditionBadge.SetActive(definition.Outfit?.EventOnly == true);
        SeatCats(definition);
        AudioManager.PlaySting(Stings.Prize);
        StartSequence(CountUp(progress.WorldProgression));
    }

    private IEnumerator LeaveWhenLoaded()
    {
        yield return Wait.Until(() => SceneStateManager.Instance!.IsSceneLoaded(SceneName));
        CloseScreen();
    }

    private void SeatCats(LimitedTimeEventDefinition definition)
    {
        Cat.SetCatStyle(ClickerEngine.Instance?.BaseClickerGenerator, forceBaseCat: true);
        var pieces = definition.Outfit?.RequiredItemDefinitions ?? [];
        Cat.SetCatItems(pieces, pieces.Count);
        var friends = VisualDatabasesManager.Instance!.EventIdleCatStyleDatabase;
        // Goes by index, so the database needs at least as many styles as there are friends.
        for (var i = 0; i < Friends.Count; i++)
            Friends[i].ShowCharacter(friends[i]);
    }

    /// <summary>
    /// Raises the number evenly over 0.8 seconds: of 100 trophies, 50 show after 0.4 seconds. The
    /// button appears after 0.5 seconds, so the player can claim before the count ends.
    /// </summary>
    private IEnumerator CountUp(double trophies)
    {
        ClaimButton.Object.SetActive(false);
        for (var time = 0.0; time < c_countSeconds; time += Stage.Time.Delta)
        {
            Show(Math.Floor(trophies * time / c_countSeconds));
            if (time > c_secondsToButton)
                ClaimButton.Object.SetActive(true);
            yield return null;
        }

        // A long frame can jump from under 0.5 seconds to the end of the loop, so the button is
        // shown here in any case. The next line sets the exact total, which the loop stops short
        // of.
        ClaimButton.Object.SetActive(true);
        Show(trophies);

        void Show(double count) => LocalizationUtil.SetText(TrophyResultText, "FinalTrophyResult", UtilStringFormator.FormatNumber(count));
    }

    private void ClaimRewards()
    {
        if (m_lteDefinition is { } definition)
            Events.ClaimEventReward(definition);
        // Cleared before closing, so another press while the screen goes away claims nothing more.
        m_lteDefinition = null;
        CloseScreen();
    }
}
