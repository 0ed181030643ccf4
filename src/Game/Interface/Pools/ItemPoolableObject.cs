namespace CrumbClub.Game.Interface;

/// <summary>One of many kinds of things in a pool; copies of one kind share its id.</summary>
public abstract class ItemPoolableObject : PoolableObject
{
    public virtual string ID { get; set; } = "";
}
