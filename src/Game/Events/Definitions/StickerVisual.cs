namespace CrumbClub.Game.Events;

/// <summary>The picture of a sticker.</summary>
public sealed class StickerVisual
{
    public string StickerID { get; init; } = "";

    public string StickerImage { get; init; } = "";
}
