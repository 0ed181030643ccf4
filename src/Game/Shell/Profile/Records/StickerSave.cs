namespace CrumbClub.Game.Shell;

/// <summary>A sticker of the album, as saved.</summary>
public sealed record StickerSave(string? ID, double Level);
