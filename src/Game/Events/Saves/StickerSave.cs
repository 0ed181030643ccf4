namespace CrumbClub.Game.Events;

/// <summary>A sticker of the album, as saved.</summary>
public sealed record StickerSave(string? ID, double Level);
