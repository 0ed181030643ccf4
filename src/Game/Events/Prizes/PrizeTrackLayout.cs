namespace CrumbClub.Game.Events;

/// <summary>Where the prizes of a party stand on a card.</summary>
/// <param name="Left">Where the bar begins.</param>
/// <param name="Right">Where its last prize stands.</param>
/// <param name="Count">Prizes on a line.</param>
/// <param name="NextLine">Distance to the second line; 0 for one line.</param>
/// <param name="NamesX">Middle of the names of the rows.</param>
internal readonly record struct PrizeTrackLayout(
    float Left, float Right, int Count, float Width, float PrizeHeight, float BonusHeight, float Top, float NextLine, float NamesX)
{
    /// <summary>The pieces of the outfit only, as shown outside the party.</summary>
    public static PrizeTrackLayout Clothes { get; } = new(58, 898, 4, 190, 130, 108, 122, 0, 84);

    public static PrizeTrackLayout Results { get; } = new(58, 898, 4, 190, 144, 116, 28, 0, 84);

    /// <summary>All prizes, at the party.</summary>
    public static PrizeTrackLayout Everything { get; } = new(30, 932, 6, 140, 106, 92, 16, 268, 57);
}
