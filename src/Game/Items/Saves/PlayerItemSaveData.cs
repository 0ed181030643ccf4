namespace CrumbClub.Game.Items;

/// <summary>Copies of an outfit piece the player owns, as saved.</summary>
public sealed class PlayerItemSaveData
{
    public PlayerItemSaveData()
    {
    }

    public PlayerItemSaveData(string? id, int count, int starLevel) => (ID, Count, StarLevel) = (id, count, starLevel);

    public string? ID { get; set; }

    public int Count { get; set; }

    public int StarLevel { get; set; }
}
