namespace CrumbClub.Game.Progression;

/// <summary>Something that is used again and again.</summary>
public interface IPoolable
{
    /// <summary>Its turn is over: it forgets what it showed, and hides.</summary>
    void ResetReadyForReuse();
}
