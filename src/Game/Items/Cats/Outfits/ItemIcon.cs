using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>The picture of an outfit piece in lists and on buttons.</summary>
public sealed class ItemIcon
{
    public string ID { get; set; } = "";

    /// <summary>The drawing, below the art folder.</summary>
    public string Art { get; init; } = "";

    /// <summary>The place of the piece. Only tools that make new icons set it; the tables keep it with the piece.</summary>
    [JsonIgnore]
    public ItemType ItemType { get; init; }
}
