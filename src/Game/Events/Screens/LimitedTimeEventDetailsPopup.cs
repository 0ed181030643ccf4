/*
 * Shows the running party's name, colour and remaining time, and leads back to the main mode.
 * RefreshPopupUI takes the current event from the manager and resets the countdown, which OnUpdate
 * then writes whenever the whole second changes while the popup is open. The owning screen calls
 * SetCalm to shift the upper part, depending on whether there is a prize to claim.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>The prizes of the party that the player is at, and the button to leave it.</summary>
public sealed class LimitedTimeEventDetailsPopup() : TabPopup(BottomBarButtonType.EventsTab)
{
    private const float c_calmWay = 168;
    private const float c_moveSeconds = 0.18f;
    private const float c_openSeconds = 0.24f;
    private const float c_openWay = 900;

    private LimitedTimeEvent? m_event;
    private long m_lastTotalSeconds;
    private bool m_isCalm;

    public UberButton ExitEventButton { get; set; } = null!;

    public GameText TimeRemainingText { get; set; } = null!;

    public GameText PrizesHeader { get; set; } = null!;

    /// <summary>All but the sticker and what is to be fetched.</summary>
    public SceneObject Upper { get; set; } = null!;

    /// <summary>Moves <see cref="Upper"/> down when there is nothing to claim, and back up to make room for prizes.</summary>
    public void SetCalm(bool isCalm)
    {
        // Callers may repeat the same state at every update; without this check the motion would
        // start again each time.
        if (m_isCalm == isCalm)
            return;
        m_isCalm = isCalm;
        // Starts from where the part stands now, so a change of state in mid-motion turns round
        // without a jump.
        var (from, to) = (Upper.Rect.AnchoredPosition.Y, isCalm ? -c_calmWay : 0);
        if (IsOpen())
            Stage.Motions.Play(Upper, c_moveSeconds, share => MoveUpper(float.Lerp(from, to, share)), Easing.OutQuad);
        else
            MoveUpper(to);
    }

    /// <summary>Tints the prizes' card with the party's colour.</summary>
    public GradientEffect TrackShade { get; set; } = null!;

    protected override void AddEvents()
    {
        ExitEventButton.OnButtonPressed += OnExitEventPressed;
        LocalisationManager.OnLanguageChangedEvent += RefreshPopupUI;
    }

    protected override void RemoveEvents()
    {
        ExitEventButton.OnButtonPressed -= OnExitEventPressed;
        LocalisationManager.OnLanguageChangedEvent -= RefreshPopupUI;
    }

    protected override void RefreshPopupUI()
    {
        m_event = LimitedTimeEventsManager.Instance!.CurrentEvent;
        // The time left is never below 0, so -1 matches no value and the next OnUpdate writes the
        // text, in the new language too.
        m_lastTotalSeconds = -1;
        if (m_event?.Definition is not { } definition)
            return;
        var colour = PartyLook.ColourOf(definition);
        HeaderText!.Colour = PrizesHeader.Colour = colour;
        // A fifth of the way from the card's lower colour to the party's. To stays as it is, so
        // repeated refreshes don't add up.
        TrackShade.From = Colour.Lerp(TrackShade.To, colour, 0.2f);
        LocalizationUtil.SetText(HeaderText, "weekly_event_name", LocalizationUtil.GetNameLocalization(definition.FanItemID));
    }

    protected override void OnScreenOpened()
    {
        var all = GetPopupParent().Rect;
        // Share 0 puts the popup 900 below its place and share 1 puts it at 0; OutBack goes a
        // little past 1 before it settles.
        Stage.Motions.Play(all.Object, c_openSeconds,
            share => all.AnchoredPosition = new Vector2(0, c_openWay * (share - 1)), Easing.OutBack);
    }

    protected override void OnUpdate()
    {
        if (m_event is null || !IsOpen())
            return;
        // Drops the fraction, so 59.9 seconds count as 59, and stays at 0 once the party is over.
        var left = (long)Math.Max(0, m_event.GetTimeRemaining(Stage.Clock.UtcNow).TotalSeconds);
        if (left == m_lastTotalSeconds)
            return;
        m_lastTotalSeconds = left;
        LocalizationUtil.SetText(TimeRemainingText, "TimeRemainingVersion2",
            UtilStringFormator.FormatTime(left, TimeRemainingText.Colour, showZeroMinutes: false));
    }

    private static void OnExitEventPressed() => ModeManager.Instance!.ChangeMode(ModeType.MainMode);

    private void MoveUpper(float y) => Upper.Rect.AnchoredPosition = new Vector2(0, y);
}
