namespace CrumbClub.Game.Items;

/// <summary>Something the player owns, in so many copies of one star level.</summary>
public abstract class AItem(string id, int starLevel, int count)
{
    public string ID { get; } = id;

    public int StarLevel { get; } = starLevel;

    public int Count { get; set; } = count;
}
