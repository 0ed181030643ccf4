namespace CrumbClub.Game.Events;

/// <summary>The player's stickers.</summary>
public sealed class LimitedTimeEventStickerManager
{
    public List<LimitedTimeEventSticker> StickerCollection { get; } = [];

    public void GainSticker(string id, double level)
    {
        if (StickerCollection.Find(sticker => sticker.ID == id) is { } owned)
            owned.Level = Math.Max(owned.Level, level);
        else
            StickerCollection.Add(new LimitedTimeEventSticker(id, level));
    }
}
