/*
 * Runs the events tab during a party: it opens and closes the details popup from the bottom bar
 * and keeps prizes, claims and stickers up to date. RefreshScreen starts with the popup hidden,
 * shows the banner and initialises the prize track. After that, trophies, claims, purchases and
 * language changes each refresh the part they touch, always from the manager's current event.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Events;

/// <summary>Takes the place of the events' screen while the player is at a party.</summary>
public sealed class LimitedTimeEventDetailsScreen : ScreenBase
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.EventsTab;

    /// <summary>Hangs over the table for as long as the party lasts.</summary>
    public PartyValance Banner { get; set; } = null!;

    public LimitedTimeEventDetailsPopup LimitedTimeEventDetailsPopup { get; set; } = null!;

    public LimitedTimeEventRewardProgressionUI LimitedTimeEventRewardProgressionUI { get; set; } = null!;

    public LimitedTimeEventsStickerRewardProgressionUI LimitedTimeEventStickerRewardProgressionUI { get; set; } = null!;

    public EventRewardClaimUI EventRewardClaimUI { get; set; } = null!;

    /// <summary>
    /// Null when the manager, the event or its definition is missing. It is read anew at each use,
    /// so the methods check it themselves instead of keeping a copy.
    /// </summary>
    private static LimitedTimeEventDefinition? Definition => LimitedTimeEventsManager.Instance?.CurrentEvent?.Definition;

    public void OpenPopup()
    {
        SceneStateManager.Instance!.ToggleBottomMenu(true, c_tab);
        // Brings the contents up to date before the popup becomes visible.
        ShowAnew();
        LimitedTimeEventDetailsPopup.OpenScreen();
    }

    protected override void RefreshScreen()
    {
        // Hidden until the tab is pressed, even if the party has just begun.
        LimitedTimeEventDetailsPopup.GetPopupParent().SetActive(false);
        Banner.Show(PartyLook.ThemeOf(Definition));
        if (Definition is not { } definition)
            return;
        // The track needs the party's prizes before ShowAnew puts progress on it.
        LimitedTimeEventRewardProgressionUI.Initialize(definition);
        ShowAnew();
    }

    protected override void AddEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;
        App.GameEventManager.OnIdleGeneratorPurchased += OnIdleGeneratorPurchased;
        App.GameEventManager.OnTrophyGained += UpdateProgression;
        LocalisationManager.OnLanguageChangedEvent += ShowAnew;
        EventRewardClaimUI.OnClaimed += UpdateProgression;
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;
        App.GameEventManager.OnIdleGeneratorPurchased -= OnIdleGeneratorPurchased;
        App.GameEventManager.OnTrophyGained -= UpdateProgression;
        LocalisationManager.OnLanguageChangedEvent -= ShowAnew;
        EventRewardClaimUI.OnClaimed -= UpdateProgression;
        // The mark on the tab belongs to the party, so it goes when this screen stops listening.
        // The manager may already be gone by then.
        BottomBarNotificationManager.Instance?.ToggleEventRewardExlimation(false);
    }

    private void ShowAnew()
    {
        ShowSticker();
        UpdateProgression();
    }

    private void UpdateProgression()
    {
        // Trophies may arrive when no event is current; then all stays as it was.
        if (Definition is not { } definition)
            return;
        var trophies = WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.EventMode).WorldProgression;
        LimitedTimeEventRewardProgressionUI.UpdateProgressionWithWorldProgression(
            trophies, ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.EventProgression);
        // Must come before SetCalm: HasOffer is read right after it and decides whether the upper
        // part makes room for the claim.
        EventRewardClaimUI.UpdateInEventRewardUI(definition, trophies);
        LimitedTimeEventDetailsPopup.SetCalm(!EventRewardClaimUI.HasOffer);
    }

    private void ShowSticker()
    {
        if (Definition is { } definition)
            LimitedTimeEventStickerRewardProgressionUI.InitializeWithEvent(definition, forceUseLastSavedEvent: false);
    }

    private void OnIdleGeneratorPurchased(IdleBaseGenerator generator) => ShowSticker();

    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        var isOpen = LimitedTimeEventDetailsPopup.IsOpen();
        // The events tab opens the popup when it is closed. While it is open, any button closes
        // it, the events tab included; while it is closed, the other buttons do nothing here.
        if (type == c_tab && !isOpen)
        {
            OpenPopup();
        }
        else if (isOpen)
        {
            SceneStateManager.Instance!.LeaveBottomMenu(c_tab);
            LimitedTimeEventDetailsPopup.CloseScreen();
        }
    }
}
