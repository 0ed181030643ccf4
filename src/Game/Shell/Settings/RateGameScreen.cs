/*
 * Runs the rating dialogue: a thumb leads from the first question to the happy or sad page, and an
 * answer there closes the screen. Show is the single step between pages and changes header, cat,
 * hearts and statistics together. The game is paused from AddEvents until the screen closes.
 * Whether the question may come again is kept in the player's profile.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Asks whether the player likes the game, and thanks for either answer.</summary>
public sealed class RateGameScreen : ScreenBase
{
    /// <summary>
    /// These name the pages in the statistics, both for an impression and as the place where a
    /// click happened. The happy one also names the click on its Yes button.
    /// </summary>
    private const string c_question = "likeGame";
    private const string c_happy = "rateNow";
    private const string c_sad = "sorry";

    private const float c_catX = 450;
    private const float c_catFeet = 576;
    private const float c_catWidth = 470;

    /// <summary>Leaves room for the hat, even of a jumping cat, below the title.</summary>
    private const float c_catWidthWithHat = 396;

    public RateGameState DefaultState { get; set; } = null!;

    public RateGameState HappyState { get; set; } = null!;

    public RateGameState SadState { get; set; } = null!;

    public CatVisualSetupUI Cat { get; private set; } = null!;

    /// <summary>Rise around a happy cat.</summary>
    public ParticleSystem Hearts { get; set; } = null!;

    /// <summary>
    /// Needs a ProfileManager; there is no fallback without one.
    /// </summary>
    private static ClickerPlayerProfileStats Stats => ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStats;

    /// <summary>Whether the player may be asked another time.</summary>
    public static void ShouldShowAgain(bool shouldShow) => Stats.HasBeenAskedToRate = !shouldShow;

    public void SeatCat(SceneObject panel) => Cat = ScreenCats.Seat(panel, c_catX, c_catFeet, c_catWidth);

    /// <summary>
    /// Ends the pause before the scene unloads. RemoveEvents ends it too, which covers a screen
    /// that is disabled without passing through here.
    /// </summary>
    public override void CloseScreen()
    {
        App.GameStateManager.PauseGame(false, PauseReason.RateGame);
        base.CloseScreen();
    }

    /// <summary>The back key doesn't close the first question; later it means no.</summary>
    public override bool BackButtonPressed()
    {
        // Goes through the same handlers as the No buttons, so statistics and the profile flag are
        // kept as for a click.
        if (SadState.IsShown)
            OnNoFeedback();
        else if (HappyState.IsShown)
            OnNoThanks();
        // Taken even on the first question, where nothing else happens.
        return true;
    }

    protected override void AddEvents()
    {
        DefaultState.No.OnButtonPressed += OnThumbsDownClicked;
        DefaultState.Yes.OnButtonPressed += OnThumbsUpClicked;
        HappyState.No.OnButtonPressed += OnNoThanks;
        HappyState.Yes.OnButtonPressed += OnRateNow;
        SadState.No.OnButtonPressed += OnNoFeedback;
        SadState.Yes.OnButtonPressed += OnFeedback;
        // RegisterScreen calls this before RefreshScreen, so the game is already paused when the
        // first page appears.
        App.GameStateManager.PauseGame(true, PauseReason.RateGame);
    }

    protected override void RemoveEvents()
    {
        DefaultState.No.OnButtonPressed -= OnThumbsDownClicked;
        DefaultState.Yes.OnButtonPressed -= OnThumbsUpClicked;
        HappyState.No.OnButtonPressed -= OnNoThanks;
        HappyState.Yes.OnButtonPressed -= OnRateNow;
        SadState.No.OnButtonPressed -= OnNoFeedback;
        SadState.Yes.OnButtonPressed -= OnFeedback;
        App.GameStateManager.PauseGame(false, PauseReason.RateGame);
    }

    protected override void RefreshScreen()
    {
        // Dress the cat first, because the hat check below reads what it wears.
        Cat.ShowDressed(ClickerEngine.Instance?.BaseClickerGenerator);
        var hasHat = Cat.Get<CatItemsUI>()!.IsItemTypeEquipped(ItemType.Type1);
        // Sets place and width on each refresh, so a cat that has lost its hat returns from 396 to
        // 470.
        ScreenCats.Move(Cat, c_catX, c_catFeet, hasHat ? c_catWidthWithHat : c_catWidth);
        Show(DefaultState, CatClips.Idle2, CatClips.Idle, c_question);
    }

    private void OnThumbsUpClicked()
    {
        Send("thumbsUp", CountType.Click, c_question);
        Show(HappyState, CatClips.Cheer, CatClips.Joy, c_happy);
    }

    private void OnThumbsDownClicked()
    {
        Send("thumbsDown", CountType.Click, c_question);
        Show(SadState, CatClips.Crying, CatClips.Crying, c_sad);
    }

    private void OnRateNow()
    {
        Send(c_happy, CountType.Click, c_happy);
        Answer(Links.RateGame());
    }

    /// <summary>
    /// Declining to rate leaves HasBeenAskedToRate false, so the question may come again.
    /// </summary>
    private void OnNoThanks()
    {
        Send("noThanks", CountType.Click, c_happy);
        ShouldShowAgain(true);
        CloseScreen();
    }

    /// <summary>
    /// Unlike declining to rate, this sets HasBeenAskedToRate, as does following either link.
    /// </summary>
    private void OnNoFeedback()
    {
        Send("noThanks", CountType.Click, c_sad);
        ShouldShowAgain(false);
        CloseScreen();
    }

    private void OnFeedback()
    {
        Send("contactUs", CountType.Click, c_sad);
        Answer(Links.CustomerSupport());
    }

    /// <summary>
    /// Shared by both links. The flag is set before the address opens, so it doesn't depend on what
    /// the player does there.
    /// </summary>
    private void Answer(string address)
    {
        ShouldShowAgain(false);
        UtilURL.OpenURL(address);
        CloseScreen();
    }

    /// <summary>
    /// Switches to one page. The movement starts at once, while the mood is set as the rest clip: a
    /// thumb up gives Cheer over Joy.
    /// </summary>
    private void Show(RateGameState state, string movement, string mood, string impression)
    {
        // Switches the other two roots off in the same pass, so exactly one page is active and
        // IsShown can guide the back key.
        foreach (var other in (ReadOnlySpan<RateGameState>)[DefaultState, HappyState, SadState])
            other.Root.SetActive(other == state);
        SetHeader(state.Header);
        var player = Cat.Get<ClipPlayer>()!;
        player.RestClip = mood;
        player.CrossFade(movement, 0.1f);
        Hearts.Object.SetActive(state == HappyState);
        // Counts an impression at each switch, and also each time RefreshScreen returns to the
        // first question.
        Send(impression, CountType.Impression, impression);
    }

    private static void Send(string name, CountType type, string recentScreen) =>
        new CTAOffer(name, "rateGame", recentScreen, CTACategory.Popup).Send(type);
}
