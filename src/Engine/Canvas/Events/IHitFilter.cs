using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>A component that decides where its object, and all below it, can be pointed at.</summary>
public interface IHitFilter
{
    /// <summary>Whether a point of the world may be hit.</summary>
    bool LetsHit(Vector2 point);
}
