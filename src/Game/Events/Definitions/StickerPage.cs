namespace CrumbClub.Game.Events;

/// <summary>A page of the album.</summary>
public sealed class StickerPage
{
    public string ID { get; init; } = "";

    public List<string> Stickers { get; init; } = [];
}
