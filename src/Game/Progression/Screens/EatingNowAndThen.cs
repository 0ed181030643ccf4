using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Progression;

/// <summary>Has a cat on a screen take a bite every now and then and laugh over it, never in step with its neighbours.</summary>
internal sealed class EatingNowAndThen : Component
{
    private const float c_blendSeconds = 0.04f;
    private const float c_shortestPause = 0.28f;
    private const float c_longestPause = 0.5f;

    private float m_pause;

    protected override void OnEnable() => m_pause = Stage.Random.NextSingle() * c_longestPause;

    protected override void OnUpdate()
    {
        m_pause -= Stage.Time.Delta;
        if (m_pause > 0)
            return;
        m_pause = float.Lerp(c_shortestPause, c_longestPause, Stage.Random.NextSingle());
        var player = Get<ClipPlayer>()!;
        player.CrossFade(CatClips.Eat, c_blendSeconds);
        player.CrossFadeQueued(CatClips.Laugh, c_blendSeconds);
    }
}
