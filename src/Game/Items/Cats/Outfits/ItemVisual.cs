using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>How an outfit piece looks on a cat, in the world and on screens.</summary>
public sealed class ItemVisual
{
    public string ID { get; set; } = "";

    /// <summary>Which of the attachment points of its place.</summary>
    public int LocatorPosition { get; init; }

    [JsonPropertyName("m_itemType")]
    public ItemType Type { get; init; }

    /// <summary>The drawing, below the art folder.</summary>
    public string Art { get; init; } = "";

    public List<ItemVisualPart> ItemVisualParts { get; init; } = [];

    public bool HideRightEar { get; init; }

    public bool HideLeftEar { get; init; }

    public bool HideTail { get; init; }

    public bool HideLashes { get; init; }

    internal CatCover Cover =>
        (HideRightEar ? CatCover.RightEar : 0) | (HideLeftEar ? CatCover.LeftEar : 0)
        | (HideTail ? CatCover.Tail : 0) | (HideLashes ? CatCover.Lashes : 0);
}
