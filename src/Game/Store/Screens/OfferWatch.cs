using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Store;

/// <summary>
/// Opens a waiting offer once the player knows the game, is in the main mode, and has nothing else open. One that can't be
/// paid before it ends stays beside the table and in the shop.
/// </summary>
internal sealed class OfferWatch : Component
{
    /// <summary>Seconds without input before an offer opens, so that no click meant for the food lands on a price.</summary>
    private const float c_calmSeconds = 2;

    /// <summary>Until the game was played this long, offers are only shown beside the table and in the shop.</summary>
    private const double c_undisturbedSeconds = 15 * 60;

    /// <summary>No offer opens for this long after a start or resume.</summary>
    private const float c_secondsToArrive = 60;

    private float m_calm;
    private float m_here;

    private static bool IsCalm => SceneStateManager.Instance is { IsLoadingInitialScenes: false, AllPermanentScreensClosed: true }
        && ModeManager.Current == ModeType.MainMode && App.GameStateManager is { IsPlaying: true, IsPaused: false }
        && !TutorialManager.IsInSequence
        && ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileTracking.OV_PlayTimeSeconds > c_undisturbedSeconds;

    protected override void OnEnable() => App.GameEventManager.OnAppResumed += OnAppResumed;

    protected override void OnDisable() => App.GameEventManager.OnAppResumed -= OnAppResumed;

    protected override void OnUpdate()
    {
        m_here += Stage.Time.Delta;
        if (StoreManager.Instance?.OfferManager is not { OfferToShow: { } offer } offers)
            return;
        m_calm = m_here > c_secondsToArrive && IsCalm && !ClickerInput.IsBiting(Stage.Input) ? m_calm + Stage.Time.Delta : 0;
        if (m_calm < c_calmSeconds)
            return;
        m_calm = 0;
        if (PawStamps.CountBefore(offer.ExpiryTime) >= offer.IAPDefinition.PriceTier)
            OfferScreen.Open(offer, isAsked: false);
        else
            offers.OfferToShow = null;
    }

    private void OnAppResumed(bool resumedFromAd)
    {
        if (!resumedFromAd)
            m_here = 0;
    }
}
