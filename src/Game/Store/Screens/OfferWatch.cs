using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Store;

/// <summary>Shows an offer that waits, once the player is at home and nothing else is open.</summary>
internal sealed class OfferWatch : Component
{
    /// <summary>Nobody is to be startled.</summary>
    private const float c_calmSeconds = 1;

    private float m_calm;

    private static bool IsCalm => SceneStateManager.Instance is { IsLoadingInitialScenes: false, AllPermanentScreensClosed: true }
        && ModeManager.Current == ModeType.MainMode && App.GameStateManager is { IsPlaying: true, IsPaused: false }
        && !TutorialManager.IsInSequence;

    protected override void OnUpdate()
    {
        if (StoreManager.Instance?.OfferManager.OfferToShow is not { } offer)
            return;
        m_calm = IsCalm ? m_calm + Stage.Time.Delta : 0;
        if (m_calm < c_calmSeconds)
            return;
        m_calm = 0;
        OfferScreen.Open(offer);
    }
}
