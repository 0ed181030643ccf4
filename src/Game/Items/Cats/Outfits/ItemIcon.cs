namespace CrumbClub.Game.Items;

/// <summary>The picture of an outfit piece in lists and on buttons.</summary>
public sealed class ItemIcon
{
    public string ID { get; init; } = "";

    /// <summary>The drawing, below the art folder.</summary>
    public string Art { get; init; } = "";
}
