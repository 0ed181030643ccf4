namespace CrumbClub.Game.Items;

/// <summary>Copies of a complete outfit, and the hired cats that wear them.</summary>
public sealed class OutfitSave
{
    public string? ID { get; set; }

    public int Count { get; set; }

    public int StarLevel { get; set; }

    public List<string>? WornBy { get; set; }
}
