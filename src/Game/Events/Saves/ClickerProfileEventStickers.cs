/*
 * Keeps each sticker's id and level; PopulateData replaces the whole list, so stickers not passed
 * in are dropped.
 */
namespace CrumbClub.Game.Events;

/// <summary>The sticker album, as saved.</summary>
public sealed class ClickerProfileEventStickers
{
    public List<StickerSave> Stickers { get; set; } = [];

    public void PopulateData(IEnumerable<LimitedTimeEventSticker> stickers)
        => Stickers = [.. stickers.Select(sticker => new StickerSave(sticker.ID, sticker.Level))];
}
