namespace CrumbClub.Game.Progression;

/// <summary>A pooled piece of which there are several kinds; copies of one kind share its id.</summary>
public abstract class ItemPoolableObject : PoolableObject
{
    public virtual string ID { get; set; } = "";
}
