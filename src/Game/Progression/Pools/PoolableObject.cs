using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>A piece of the world that comes and goes: a cat, a plate, a number. Whoever derives hides itself on reset.</summary>
public abstract class PoolableObject : Component, IPoolable
{
    public virtual void ResetReadyForReuse()
    {
    }

    /// <summary>Once for every new copy, while it is still hidden.</summary>
    public virtual void Initialize()
    {
    }
}
