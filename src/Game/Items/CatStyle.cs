namespace CrumbClub.Game.Items;

/// <summary>The look of a cat.</summary>
public sealed class CatStyle(string? id)
{
    public string? ID { get; set; } = id;
}
