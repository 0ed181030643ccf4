namespace CrumbClub.Game.Events;

/// <summary>The pictures of all stickers.</summary>
public sealed class StickerDatabase
{
    public List<StickerVisual> Stickers { get; init; } = [];

    public List<StickerPage> Pages { get; init; } = [];

    public StickerVisual? GetStickerByID(string id) => Stickers.Find(sticker => sticker.StickerID == id);
}
