namespace CrumbClub.Game.Events;

/// <summary>How often a prize was drawn.</summary>
public sealed class GachaEntrySave(string? id, int count)
{
    public string? ID { get; set; } = id;

    public int Count { get; set; } = count;
}
