using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>A gift cat that has come by.</summary>
public sealed class GameplayGift
{
    private const float ShortestStay = 40;
    private const float LongestStay = 60;

    private float m_giftLifeTime;

    public GameplayGift(GameplayGiftDefinition definition)
    {
        Definition = definition;
        m_giftLifeTime = ShortestStay + Stage.Current.Random.NextSingle() * (LongestStay - ShortestStay);
    }

    public GameplayGiftDefinition Definition { get; }

    /// <summary>Taken or sent away.</summary>
    public bool HasBeenClaimed { get; private set; }

    public void UpdateGiftLifeTime(float seconds) => m_giftLifeTime -= seconds;

    public bool LifeTimeFinished() => m_giftLifeTime <= 0;

    public float GetLiftTimeRemaining() => m_giftLifeTime;

    public void ForceEndLifetime() => m_giftLifeTime = 0;

    public void ClaimGift() => HasBeenClaimed = true;
}
