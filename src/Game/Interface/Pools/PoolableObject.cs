using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>An object of the world that a pool hands out and takes back. On its return it deactivates itself.</summary>
public abstract class PoolableObject : Component, IPoolable
{
    /// <summary>Called when it goes back, or is taken away for another use.</summary>
    public virtual void ResetReadyForReuse()
    {
    }

    /// <summary>Called once on every copy a pool makes of its template.</summary>
    public virtual void Initialize()
    {
    }
}
