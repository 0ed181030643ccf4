namespace CrumbClub.Game.Events;

/// <summary>A sticker in the player's album.</summary>
public sealed class LimitedTimeEventSticker(string id, double level)
{
    public string ID { get; } = id;

    public double Level { get; set; } = level;
}
