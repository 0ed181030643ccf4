namespace CrumbClub.Play;

/// <summary>How far a player has come.</summary>
/// <param name="Levels">Of the own cat and of the newest friends.</param>
/// <param name="Friends">Players on the blanket, the cats next door first.</param>
/// <param name="Clothes">Share of the wardrobe that is filled.</param>
internal sealed record PlayerState(string Name, double Trophies, int Cats, double Coins, int Levels = 500, double Clothes = 0, int Friends = 0)
{
    public static PlayerState DayOne { get; } = new("dayone", 0, 0, 0, Levels: 0);

    public static PlayerState Month { get; } = new("month", 60, 12, 1e15, Clothes: 0.3, Friends: 7);

    public static IReadOnlyList<PlayerState> All { get; } =
    [
        DayOne,
        new("friends", 5, 3, 1e4, Levels: 20, Clothes: 0.03),
        Month,
        new("everything", 300, 1000, 1e30, Clothes: 1, Friends: 100)
    ];
}
