namespace CrumbClub.Game.Events;

/// <summary>The player's stickers.</summary>
public sealed class LimitedTimeEventStickerManager
{
    public List<LimitedTimeEventSticker> StickerCollection { get; } = [];

    /// <summary>Fills the album with what the player had.</summary>
    public void Load(IEnumerable<StickerSave> saved) =>
        StickerCollection.AddRange(saved.Select(sticker => new LimitedTimeEventSticker(sticker.ID ?? "", sticker.Level)));

    public void GainSticker(string id, double level)
    {
        if (StickerCollection.Find(sticker => sticker.ID == id) is { } owned)
            owned.Level = Math.Max(owned.Level, level);
        else
            StickerCollection.Add(new LimitedTimeEventSticker(id, level));
    }
}
