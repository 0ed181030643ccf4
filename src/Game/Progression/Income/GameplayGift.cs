using CrumbClub.Engine;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>A gift cat that has come by.</summary>
public sealed class GameplayGift
{
    private const float c_shortestStay = 40;
    private const float c_longestStay = 60;

    private float m_giftLifeTime;

    public GameplayGift(GameplayGiftDefinition definition)
    {
        Definition = definition;
        m_giftLifeTime = c_shortestStay + Stage.Current.Random.NextSingle() * (c_longestStay - c_shortestStay);
    }

    public GameplayGiftDefinition Definition { get; }

    internal CTAOffer Offer => new(Definition.ID, "balloon_cat", "balloon_cat");

    /// <summary>Taken or sent away.</summary>
    public bool HasBeenClaimed { get; private set; }

    public void UpdateGiftLifeTime(float seconds) => m_giftLifeTime -= seconds;

    public bool LifeTimeFinished() => m_giftLifeTime <= 0;

    public float GetLiftTimeRemaining() => m_giftLifeTime;

    public void ForceEndLifetime() => m_giftLifeTime = 0;

    public void ClaimGift() => HasBeenClaimed = true;
}
