using CrumbClub.Engine;

namespace CrumbClub.Game.Events;

/// <summary>The boxes of surprises. Nobody sells any yet.</summary>
public sealed class GachaManager
{
    /// <summary>When the next box costs nothing, or none.</summary>
    public DateTime? NextFreeGachaTime { get; set; }

    public bool IsFreeGacha() => NextFreeGachaTime <= Stage.Current.Clock.UtcNow;
}
