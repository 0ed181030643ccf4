using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Store;

/// <summary>Shows an offer that waits, once the player knows the game, is at home, and nothing else is open.</summary>
internal sealed class OfferWatch : Component
{
    /// <summary>Nobody is to be startled, and no bite may land on a price.</summary>
    private const float c_calmSeconds = 2;

    /// <summary>Until then, offers wait at the side of the table and in the shop.</summary>
    private const double c_undisturbedSeconds = 15 * 60;

    /// <summary>Who has just come in looks at the own table first.</summary>
    private const float c_secondsToArrive = 60;

    private float m_calm;
    private float m_here;

    private static bool IsCalm => SceneStateManager.Instance is { IsLoadingInitialScenes: false, AllPermanentScreensClosed: true }
        && ModeManager.Current == ModeType.MainMode && App.GameStateManager is { IsPlaying: true, IsPaused: false }
        && !TutorialManager.IsInSequence
        && ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileTracking.OV_PlayTimeSeconds > c_undisturbedSeconds;

    private bool IsBiting => Stage.Input.Presses.Count > 0 || Stage.Input.WasPressed(Key.Space);

    protected override void OnEnable() => App.GameEventManager.OnAppResumed += OnAppResumed;

    protected override void OnDisable() => App.GameEventManager.OnAppResumed -= OnAppResumed;

    protected override void OnUpdate()
    {
        m_here += Stage.Time.Delta;
        if (StoreManager.Instance?.OfferManager.OfferToShow is not { } offer)
            return;
        m_calm = m_here > c_secondsToArrive && IsCalm && !IsBiting ? m_calm + Stage.Time.Delta : 0;
        if (m_calm < c_calmSeconds)
            return;
        m_calm = 0;
        OfferScreen.Open(offer, isAsked: false);
    }

    private void OnAppResumed(bool resumedFromAd)
    {
        if (!resumedFromAd)
            m_here = 0;
    }
}
