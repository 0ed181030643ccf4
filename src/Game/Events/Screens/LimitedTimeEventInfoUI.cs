/*
 * Switches the events page between a running party and the calm time before the next one.
 * PopulateCurrentEvent is the entry: it keeps the party only if it is active, swaps the scenes and
 * pages, then fills in prizes and cats, the album and the times. From then on OnUpdate calls
 * ShowTimes, which rewrites the countdowns once a second. A change of language rebuilds the
 * party's texts even while the page is disabled, so that listener lasts from OnWake to OnDestroy,
 * while the buttons are connected only while enabled.
 */
using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The party that runs, with what can be won there; or when the next one begins.</summary>
public sealed class LimitedTimeEventInfoUI : Component
{
    private const string c_nightcap = "wizard_hat";
    private const float c_infoHeight = 316;
    private const float c_foldSeconds = 0.2f;

    /// <summary>
    /// Searched from the front for the first party yet to start, so the order given by the caller
    /// decides which one is announced.
    /// </summary>
    private readonly List<LimitedTimeEvent> m_nextEvents = [];
    /// <summary>
    /// Null while no party runs; the calm page shows then.
    /// </summary>
    private LimitedTimeEvent? m_event;
    /// <summary>
    /// The clock's second at which the times were last written, not the time left; -1 forces the
    /// next ShowTimes to write.
    /// </summary>
    private long m_lastTotalSeconds = -1;

    public PartyStreet Street { get; set; } = null!;

    /// <summary>Shown above the sheet while a party runs; <see cref="CalmStage"/> while none does.</summary>
    public SceneObject PartyStage { get; set; } = null!;

    public SceneObject CalmStage { get; set; } = null!;

    /// <summary>Shown on the sheet while a party runs; <see cref="CalmPage"/> while none does.</summary>
    public SceneObject CurrentEventParent { get; set; } = null!;

    /// <summary>The button into the party, which stays while the list scrolls.</summary>
    public SceneObject EnterParent { get; set; } = null!;

    public SceneObject CalmPage { get; set; } = null!;

    public GameText[] CurrentEventHeaderTexts { get; set; } = [];

    public GameText CurrentEventTimeRemainingText { get; set; } = null!;

    public UberButton EventInfoButton { get; set; } = null!;

    public UberButton EnterEventButton { get; set; } = null!;

    public SceneObject InfoPanel { get; set; } = null!;

    /// <summary>What the open info pushes down.</summary>
    public SceneObject Below { get; set; } = null!;

    public RectTransform Content { get; set; } = null!;

    public Image Arrow { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    /// <summary>The player's cat in its nightcap, and the newest hired cat: both sleep until the next party.</summary>
    public CatVisualSetupUI SleepingCat { get; set; } = null!;

    public CatVisualSetupUI SleepingFriend { get; set; } = null!;

    public GameText PrizesHeader { get; set; } = null!;

    public SceneObject LimitedEditionBadge { get; set; } = null!;

    public LimitedTimeEventRewardProgressionUI LimitedTimeEventRewardProgressionUI { get; set; } = null!;

    public LimitedTimeEventsStickerRewardProgressionUI LimitedTimeEventStickerRewardProgressionUI { get; set; } = null!;

    /// <summary>On both pages; hidden when no party is planned.</summary>
    public List<(SceneObject Card, GameText Text)> NextEventParents { get; } = [];

    /// <summary>Albums to open, on both pages.</summary>
    public List<UberButton> AlbumButtons { get; } = [];

    public List<StickerUI> AlbumStickers { get; } = [];

    /// <summary>Takes the place of the next party when none is planned.</summary>
    public RectTransform CalmAlbum { get; set; } = null!;

    /// <summary>
    /// Whole seconds of the clock, with the fraction dropped. ToSeconds rounds dates the same way,
    /// so the two can be subtracted.
    /// </summary>
    private static long Now => Engine.Stage.Current.Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond;

    public void PopulateCurrentEvent(LimitedTimeEvent? lte, IEnumerable<LimitedTimeEvent> nextEvents, DateTime now)
    {
        // A party that is given but not active at that moment counts as none, so all below needs
        // to ask only m_event.
        m_event = lte?.IsActive(now) == true ? lte : null;
        m_nextEvents.Clear();
        m_nextEvents.AddRange(nextEvents);
        // Without this, ShowTimes at the end would skip its work if the texts had already been
        // written in this second.
        m_lastTotalSeconds = -1;
        var hasParty = m_event is not null;
        PartyStage.SetActive(hasParty);
        CalmStage.SetActive(!hasParty);
        CurrentEventParent.SetActive(hasParty);
        EnterParent.SetActive(hasParty);
        CalmPage.SetActive(!hasParty);
        Street.Show(m_event?.GetTheme());
        if (m_event?.Definition is { } definition)
            Show(definition);
        else
            TuckIn();
        ShowAlbum();
        ShowTimes();
    }

    // Not in `OnEnable`: the language may change while another tab is open.
    protected override void OnWake() => LocalisationManager.OnLanguageChangedEvent += ShowAnew;

    protected override void OnDestroy() => LocalisationManager.OnLanguageChangedEvent -= ShowAnew;

    protected override void OnEnable()
    {
        EventInfoButton.OnButtonPressed += InfoButtonPressed;
        EnterEventButton.OnButtonPressed += OnEnterEventPressed;
        AlbumButtons.ForEach(static button => button.OnButtonPressed += OpenAlbum);
        // Greets at each return to the page, but only if a party was set before it was enabled.
        if (m_event is not null)
            StartSequence(Greet());
    }

    protected override void OnDisable()
    {
        EventInfoButton.OnButtonPressed -= InfoButtonPressed;
        EnterEventButton.OnButtonPressed -= OnEnterEventPressed;
        AlbumButtons.ForEach(static button => button.OnButtonPressed -= OpenAlbum);
        // Ends a greeting that is still waiting, so it doesn't go on once the page is gone.
        StopSequences();
    }

    protected override void OnUpdate() => ShowTimes();

    private static void OpenAlbum() => SceneStateManager.Instance!.Load(SceneName.StickerCollection);

    private IEnumerator Greet()
    {
        yield return Wait.Seconds(0.3);
        Cat.Get<ClipPlayer>()!.Play(CatClips.Cheer);
    }

    /// <summary>
    /// Only the party's page has texts to rebuild here. The countdowns follow by themselves at the
    /// next second.
    /// </summary>
    private void ShowAnew()
    {
        if (m_event?.Definition is { } definition)
            Show(definition);
    }

    private void Show(LimitedTimeEventDefinition definition)
    {
        // Splits at the first space only, to fill two lines: "Pizza Party Night" gives "Pizza" and
        // "Party Night". A name of one word leaves the first line empty and goes into the second.
        var name = LocalizationUtil.GetLocalization(
            "weekly_event_name", LocalizationUtil.GetNameLocalization(definition.FanItemID)).Split(' ', 2);
        CurrentEventHeaderTexts[0].Text = name.Length > 1 ? name[0] : "";
        CurrentEventHeaderTexts[1].Text = name[^1];

        var record = ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;
        // Takes the saved progress only if the manager says that this party goes on from it;
        // otherwise the track shows an empty progression.
        var progress = LimitedTimeEventsManager.Instance!.GoesOnFromSave() ? record.EventProgression : new ClickerPlayerProfileProgression();
        PrizesHeader.Colour = PartyLook.ColourOf(definition);
        // The prizes are set up first, then the progress is put on them.
        LimitedTimeEventRewardProgressionUI.Initialize(definition);
        LimitedTimeEventRewardProgressionUI.UpdateProgressionWithWorldProgression(progress.WorldProgression, progress);
        LimitedTimeEventStickerRewardProgressionUI.InitializeWithEvent(definition, forceUseLastSavedEvent: false);

        var outfit = definition.Outfit;
        LimitedEditionBadge.SetActive(outfit?.EventOnly == true);
        Cat.SetCatStyle(VisualDatabasesManager.Instance!.GetBaseCatStyle(definition.BaseCatStyleID));
        // A party without an outfit dresses the cat in an empty list, with a count of 0.
        var pieces = outfit?.RequiredItemDefinitions ?? [];
        Cat.SetCatItems(pieces, pieces.Count);
    }

    private void TuckIn()
    {
        SleepingCat.SetCatStyle(generator: null, forceBaseCat: true);
        // If the database has no such item, the cat sleeps without it.
        if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(c_nightcap) is { } nightcap)
            SleepingCat.SetCatItem(nightcap);
        SleepingFriend.ShowFriend(0);
    }

    private void ShowAlbum()
    {
        var stickers = LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager;
        var page = VisualDatabasesManager.Instance!.StickerPages[0].Stickers;
        // Places go by index, so the first album page needs at least as many stickers as there are
        // places. A sticker that the player doesn't own gets level -1.
        for (var i = 0; i < AlbumStickers.Count; i++)
            AlbumStickers[i].Show(page[i], (int)(stickers.TryGetSticker(page[i])?.Level ?? -1));
    }

    /// <summary>Updates the texts when another second begins.</summary>
    private void ShowTimes()
    {
        // Runs every frame, but goes on only when the clock has reached another second.
        if (Now == m_lastTotalSeconds)
            return;
        m_lastTotalSeconds = Now;
        if (m_event is { } party)
        {
            // Both times lose their fraction before the subtraction, so the text changes just as
            // the clock's second does: an end at 100.7 seen at 97.9 gives 100 - 97 = 3. After the
            // end it stays at 0.
            var left = Math.Max(0, ToSeconds(party.EndDate) - Now);
            LocalizationUtil.SetText(CurrentEventTimeRemainingText, "EndsIn",
                UtilStringFormator.FormatTime(left, CurrentEventTimeRemainingText.Colour, showZeroMinutes: true));
            // Comes after the text is set, since the width is measured from it.
            PlaceInfoButton();
        }

        // A party that starts in this very second no longer counts, so the time shown is at least
        // 1 second. Null when the list is empty or all its parties have begun.
        var next = m_nextEvents.Find(party => ToSeconds(party.StartDate) > Now);
        // Moves the album up to the top when the card of the next party is hidden, and below it
        // otherwise.
        CalmAlbum.SetTop(next is null ? 12 : 448);
        foreach (var (card, text) in NextEventParents)
        {
            card.SetActive(next is not null);
            if (next is not null)
            {
                LocalizationUtil.SetText(text, "StartsIn",
                    UtilStringFormator.FormatTime(ToSeconds(next.StartDate) - Now, text.Colour, showZeroMinutes: true));
            }
        }

        static long ToSeconds(DateTime time) => time.Ticks / TimeSpan.TicksPerSecond;
    }

    /// <summary>Fits the background of the remaining time to its text, and puts the info button beside it.</summary>
    private void PlaceInfoButton()
    {
        // The 48 are the margins of 24 on both sides. A text 300 wide gives 348, so the background
        // runs from 40 to 388 and the button starts at 404, 16 further on. Texts wider than 380
        // count as 380.
        var width = Math.Min(CurrentEventTimeRemainingText.PreferredWidth, 380) + 48;
        CurrentEventTimeRemainingText.Object.Parent!.Rect.PlaceFromTop(40, 560, width, 72);
        CurrentEventTimeRemainingText.Rect.Stretch(24, 4, 24, 0);
        EventInfoButton.Rect.PlaceFromTop(56 + width, 560, 132, 72);
    }

    private void InfoButtonPressed()
    {
        // The panel itself holds the state: if it is hidden now, this press opens it.
        var isOpen = !InfoPanel.ActiveSelf;
        InfoPanel.SetActive(isOpen);
        Arrow.Transform.LocalRotation = isOpen ? 180 : 0;
        // The list grows by what the info pushes down, so its end can still be reached by
        // scrolling. This happens at once, while Below takes 0.2 seconds to slide.
        Content.SizeDelta = new(0, PartyPage.ListHeight + (isOpen ? c_infoHeight : 0));
        // Starts at the present place, so a second press during the slide turns it round smoothly.
        var (from, to) = (Below.Rect.AnchoredPosition, new Vector2(0, isOpen ? -c_infoHeight : 0));
        Engine.Stage.Current.Motions.Play(Below, c_foldSeconds,
            share => Below.Rect.AnchoredPosition = Vector2.Lerp(from, to, share), Easing.OutQuad);
    }

    private void OnEnterEventPressed()
    {
        // Asks the manager again instead of trusting m_event, as the party may have ended since
        // the page was filled; then the press is only logged.
        if (LimitedTimeEventsManager.Instance?.CurrentEvent is null)
            Core.Log.Info(LogID.GAME_CORE, "No Event To Enter");
        else
            ModeManager.Instance!.ChangeMode(ModeType.EventMode);
    }
}
