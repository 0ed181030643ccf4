namespace CrumbClub.Game.Interface;

/// <summary>Something that is used again and again.</summary>
public interface IPoolable
{
    void ResetReadyForReuse();
}
